namespace Vantor.Battle.Define;

public enum E_LineDir
{
    eNull,
    Horizontal,
    Vertical,
}
