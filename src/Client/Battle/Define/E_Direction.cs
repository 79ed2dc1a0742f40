namespace Vantor.Battle.Define;

/// <summary>
/// The side of the field on which an island stands. The attacked island is in the middle. <c>Side</c> in the battle rules has the same values.
/// </summary>
public enum E_Direction
{
    /// <summary>The player has no island on the field.</summary>
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
