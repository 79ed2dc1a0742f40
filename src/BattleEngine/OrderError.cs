namespace Vantor.BattleEngine;

/// <summary>Why a player's order is refused, such as to send an army onto the field.</summary>
internal enum OrderError
{
    None,
    /// <summary>These battle rules don't have this kind of order.</summary>
    Unknown,
    /// <summary>The army is on the field or resting, or the player's island isn't in its place on the field yet.</summary>
    NotReady,
    NoEnergy,
    /// <summary>The chosen cell has no ground, or an enemy's building stands there.</summary>
    BadPlace,
}
