namespace Vantor.BattleEngine;

/// <summary>Values that the client shows.</summary>
internal enum Property
{
    Health,
    Energy,
    /// <summary>Belongs to a player, not to a unit.</summary>
    SummonEnergy,
    MaxHealth,
    /// <summary>The health of all cores of a player, added up.</summary>
    PlayerHealth,
    Shield,
    PlayerPower,
    Count,
}
