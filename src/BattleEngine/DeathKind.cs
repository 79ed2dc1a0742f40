namespace Vantor.BattleEngine;

/// <summary>Why a unit leaves the field.</summary>
internal enum DeathKind
{
    /// <summary>Not used.</summary>
    None,
    /// <summary>The unit has no health left. Also for summoned units whose time is over, and small buildings that fall with the building below.</summary>
    Damage,
    /// <summary>The player's island is destroyed, and all units of the player fall with it.</summary>
    Fall,
    /// <summary>The unit leaves unbeaten, for example because the player gives up.</summary>
    Withdrawn,
}
