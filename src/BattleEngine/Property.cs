namespace Vantor.BattleEngine;

/// <summary>Values that the game shows.</summary>
internal enum Property
{
    Health,
    Energy,
    /// <summary>Of a player.</summary>
    SummonEnergy,
    MaxHealth,
    /// <summary>The cores of a player together.</summary>
    PlayerHealth,
    Shield,
    PlayerPower,
    Count,
}
