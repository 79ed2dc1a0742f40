namespace Vantor.BattleEngine;

/// <summary>Why a player's action is refused.</summary>
internal enum OrderError
{
    None,
    Unknown,
    /// <summary>The army is on the field or resting, or the player's island hasn't arrived yet.</summary>
    NotReady,
    NoEnergy,
    /// <summary>There is no ground at this place, or an enemy's building.</summary>
    BadPlace,
}
