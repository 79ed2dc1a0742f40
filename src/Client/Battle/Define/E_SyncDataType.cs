namespace Vantor.Battle.Define;

/// <summary>Values whose changes the battle rules can report.</summary>
public enum E_SyncDataType
{
    /// <summary>Health after a revival. Hits and healing are reported in another way.</summary>
    HP,

    /// <summary>Energy that a hero or building needs for its skill.</summary>
    HeroEnergy,

    /// <summary>Energy with which the player sends heroes.</summary>
    GemEnergy,

    /// <summary>Not reported at present.</summary>
    MaxHp,

    /// <summary>Health of all cores of a player, added up.</summary>
    PlayerTotalHp,
    Shield,

    /// <summary>The power that is shown beside a player's name. Not reported at present.</summary>
    PlayerTotalPower,
}
