namespace Vantor.Engine;

/// <summary>Arranges its children one below another.</summary>
public sealed class ColumnLayout : LineLayout
{
    /// <summary>The vertical axis.</summary>
    private protected override int LineAxis => 1;
}
