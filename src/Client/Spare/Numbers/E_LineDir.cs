namespace Vantor.Battle.Define;

/// <summary>The direction of a line; eNull for none.</summary>
public enum E_LineDir
{
    eNull,
    Horizontal,
    Vertical,
}
