namespace Vantor.Battle.Define;

/// <summary>
/// The side of the field on which an island stands. The attacked island is in the middle. The numbers must be the same as in <c>Side</c>, an enum of
/// the battle rules.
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
