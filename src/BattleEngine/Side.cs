namespace Vantor.BattleEngine;

/// <summary>
/// Where a player's island lies on the field. The attacked island is in the middle. The client's <c>E_Direction</c> has the same values.
/// </summary>
internal enum Side
{
    /// <summary>No side was given.</summary>
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
