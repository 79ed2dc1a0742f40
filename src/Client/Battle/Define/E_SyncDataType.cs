namespace Vantor.Battle.Define;

/// <summary>Values whose changes the battle rules report.</summary>
public enum E_SyncDataType
{
    HP,
    HeroEnergy,
    GemEnergy,
    MaxHp,
    PlayerTotalHp,
    Shield,
    PlayerTotalPower,
}
