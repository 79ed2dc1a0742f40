namespace Vantor.Engine;

/// <summary>Arranges its children one below another.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override int Line => 1;
}
