namespace Vantor.BattleEngine;

/// <summary>Why a unit leaves the field.</summary>
internal enum DeathKind
{
    /// <summary>Not used.</summary>
    None,
    /// <summary>The unit has no health left.</summary>
    Damage,
    /// <summary>The unit's island is destroyed, and the unit falls with it.</summary>
    Fall,
    /// <summary>The unit leaves unbeaten, for example because the player gives up.</summary>
    Withdrawn,
}
