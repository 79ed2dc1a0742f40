namespace Vantor.BattleEngine;

/// <summary>Why an action of a player isn't done.</summary>
internal enum OrderError
{
    None,
    Unknown,
    /// <summary>The army is on the field, or rests, or its home hasn't arrived.</summary>
    NotReady,
    NoEnergy,
    /// <summary>No ground, or an enemy's building stands there.</summary>
    BadPlace,
}
