namespace Vantor.Battle.Define;

/// <summary>Values that the engine tells.</summary>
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
