namespace Vantor.BattleEngine;

/// <summary>Where an island lies on the field.</summary>
internal enum Side
{
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
