namespace Vantor.Battle.Define;

/// <summary>Values whose changes the battle rules report.</summary>
public enum E_SyncDataType
{
    HP,
    HeroEnergy,

    /// <summary>Energy with which the player sends heroes.</summary>
    GemEnergy,
    MaxHp,
    PlayerTotalHp,
    Shield,
    PlayerTotalPower,
}
