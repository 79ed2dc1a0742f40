namespace Vantor.BattleEngine;

/// <summary>The values of units and players whose changes are reported to the client.</summary>
internal enum Property
{
    /// <summary>Health after a revival. Hits and healing are reported in another way.</summary>
    Health,
    /// <summary>What a unit collects for its skill.</summary>
    Energy,
    /// <summary>What a player needs to bring heroes onto the field.</summary>
    SummonEnergy,
    /// <summary>Not used.</summary>
    MaxHealth,
    /// <summary>The health of a player's core buildings, added up.</summary>
    PlayerHealth,
    Shield,
    /// <summary>Not used.</summary>
    PlayerPower,
    /// <summary>Not a property, but the number of properties.</summary>
    Count,
}
