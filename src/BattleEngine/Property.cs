namespace Vantor.BattleEngine;

/// <summary>The values of units and players whose changes are reported to the client.</summary>
internal enum Property
{
    Health,
    /// <summary>What a unit collects for its special skill.</summary>
    Energy,
    /// <summary>What a player needs to bring heroes onto the field.</summary>
    SummonEnergy,
    MaxHealth,
    /// <summary>The health of all cores of a player, added up.</summary>
    PlayerHealth,
    Shield,
    /// <summary>Not used.</summary>
    PlayerPower,
    /// <summary>Not a property, but the number of properties.</summary>
    Count,
}
