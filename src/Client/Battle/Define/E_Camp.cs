namespace Vantor.Battle.Define;

/// <summary>The side for which a player fights.</summary>
public enum E_Camp
{
    eNull,
    Defend,
    Attack,

    /// <summary>Not used.</summary>
    Static,

    /// <summary>An ally. The client counts them on the local player's side, the battle rules as an attacker.</summary>
    Reinforce,
}
