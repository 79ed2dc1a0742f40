namespace Vantor.BattleEngine;

/// <summary>Where a player's island lies on the field. The attacked island is in the middle, and the attackers' islands are around it.</summary>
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
