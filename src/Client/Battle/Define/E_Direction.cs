namespace Vantor.Battle.Define;

/// <summary>
/// The side of the field on which an island stands. The attacked island is in the middle. <c>Side</c> in the battle rules has the same values.
/// </summary>
public enum E_Direction
{
    /// <summary>No side was given.</summary>
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
