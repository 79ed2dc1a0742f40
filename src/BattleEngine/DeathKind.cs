namespace Vantor.BattleEngine;

/// <summary>Why a unit leaves the field.</summary>
internal enum DeathKind
{
    /// <summary>Not used.</summary>
    None,
    /// <summary>The unit has no health left, or a summoned unit's time is over. Also for a building that stood on a fallen one.</summary>
    Damage,
    /// <summary>The player's island is destroyed, and all units of the player fall with it.</summary>
    Fall,
    /// <summary>The unit leaves unbeaten, for example because the player gives up.</summary>
    Withdrawn,
}
