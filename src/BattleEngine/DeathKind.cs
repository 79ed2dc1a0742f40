namespace Vantor.BattleEngine;

/// <summary>How a unit leaves the field.</summary>
internal enum DeathKind
{
    None,
    Damage,
    /// <summary>The ground goes from under it.</summary>
    Fall,
    /// <summary>Nothing has struck it: it goes home.</summary>
    Return,
}
