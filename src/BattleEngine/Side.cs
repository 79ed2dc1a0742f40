namespace Vantor.BattleEngine;

/// <summary>Where a home lies on the field.</summary>
internal enum Side
{
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
