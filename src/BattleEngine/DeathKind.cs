namespace Vantor.BattleEngine;

/// <summary>How a unit leaves the field.</summary>
internal enum DeathKind
{
    None,
    Damage,
    /// <summary>The unit falls because its island is destroyed.</summary>
    Fall,
    /// <summary>The unit leaves the field without having been beaten.</summary>
    Withdrawn,
}
