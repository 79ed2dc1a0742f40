namespace Vantor.Engine;

/// <summary>Children one below another.</summary>
public sealed class ColumnLayout : LineLayout
{
    private protected override int Line => 1;
}
