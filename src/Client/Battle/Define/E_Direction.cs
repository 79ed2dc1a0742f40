namespace Vantor.Battle.Define;

/// <summary>Where a home stands: in the middle the one that is attacked, the others around it.</summary>
public enum E_Direction
{
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
