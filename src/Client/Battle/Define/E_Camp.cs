namespace Vantor.Battle.Define;

/// <summary>The side for which a player fights.</summary>
public enum E_Camp
{
    eNull,
    Defend,
    Attack,
    Static,
    Reinforce,
}
