namespace Vantor.Engine;

/// <summary>Children side by side.</summary>
public sealed class RowLayout : LineLayout
{
    private protected override int Line => 0;
}
