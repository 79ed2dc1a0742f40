namespace Vantor.Battle.Define;

/// <summary>For whom a player fights.</summary>
public enum E_Camp
{
    eNull,
    Defend,
    Attack,
    Static,
    Reinforce,
}
