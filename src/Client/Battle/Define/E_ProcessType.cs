namespace Vantor.Battle.Define;

/// <summary>Who takes part in a battle, and whether a server runs it.</summary>
public enum E_ProcessType
{
    /// <summary>A battle that a developer starts, without a server.</summary>
    Editor,

    /// <summary>One player attacks. The enemy is a monster or another player, who does nothing during the battle.</summary>
    PVE,

    /// <summary>Players against each other at the same time.</summary>
    PVP,

    /// <summary>Several players against an enemy that the game controls.</summary>
    M_PVE,

    /// <summary>A battle that the game starts, without a server.</summary>
    Built_In,
}
