namespace Vantor.BattleEngine;

/// <summary>Where an island lies on the field.</summary>
internal enum Side
{
    /// <summary>The player hasn't chosen a side yet.</summary>
    None,
    Middle,
    Left,
    Up,
    Right,
    Down,
}
