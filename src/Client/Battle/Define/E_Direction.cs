namespace Vantor.Battle.Define;

/// <summary>The side of the field on which an island stands. The attacked island is in the middle.</summary>
public enum E_Direction
{
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
