namespace Vantor.Engine;

/// <summary>Arranges its children side by side.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override int Line => 0;
}
