namespace Vantor.Engine;

/// <summary>Arranges its children side by side.</summary>
public sealed class RowLayout : LineLayout
{
    /// <summary>The horizontal axis.</summary>
    private protected override int LineAxis => 0;
}
