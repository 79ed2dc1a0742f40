namespace Vantor.Battle.Define;

/// <summary>The coordinate system of a position or rotation.</summary>
public enum E_Space
{
    World,
    Local,
}
