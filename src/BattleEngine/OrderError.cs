namespace Vantor.BattleEngine;

/// <summary>Why a player's action is refused.</summary>
internal enum OrderError
{
    None,
    Unknown,
    /// <summary>The army is on the field or resting, or the player's island hasn't arrived yet.</summary>
    NotReady,
    NoEnergy,
    /// <summary>The chosen cell has no ground, or an enemy's building stands there.</summary>
    BadPlace,
}
