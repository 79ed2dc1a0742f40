namespace Vantor.Battle.Define;

/// <summary>The side for which a player fights.</summary>
public enum E_Camp
{
    eNull,
    Defend,
    Attack,

    /// <summary>Not used.</summary>
    Static,

    /// <summary>A player who helps others. The client counts them as an ally, the battle rules as an attacker.</summary>
    Reinforce,
}
