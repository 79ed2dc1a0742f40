namespace Vantor.BattleEngine;

/// <summary>Why a player's order, such as to send a hero onto the field, is refused.</summary>
internal enum OrderError
{
    None,
    /// <summary>These battle rules don't have this kind of order.</summary>
    Unknown,
    /// <summary>The hero can't be sent now: the hero is on the field or resting, for example, or the player's island hasn't arrived.</summary>
    NotReady,
    /// <summary>The player has less summon energy than the hero costs.</summary>
    NoEnergy,
    /// <summary>The chosen cell has no ground, or an enemy's building stands there.</summary>
    BadPlace,
}
