namespace Vantor.Battle.Define;

/// <summary>Values whose changes the battle rules report.</summary>
public enum E_SyncDataType
{
    HP,
    HeroEnergy,

    /// <summary>Energy with which the player sends heroes.</summary>
    GemEnergy,
    MaxHp,

    /// <summary>Health of all cores of a player, added up.</summary>
    PlayerTotalHp,
    Shield,

    /// <summary>The power that is shown beside a player's name.</summary>
    PlayerTotalPower,
}
