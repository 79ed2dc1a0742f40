namespace Vantor.Battle.Define;

/// <summary>Whose axes count.</summary>
public enum E_Space
{
    World,
    Local,
}
