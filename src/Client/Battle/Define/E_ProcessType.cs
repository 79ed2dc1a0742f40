namespace Vantor.Battle.Define;

/// <summary>Who takes part in a battle, and whether a server runs it.</summary>
public enum E_ProcessType
{
    /// <summary>A battle of developer tools, without the battle rules or a server.</summary>
    Editor,

    /// <summary>One player against an enemy that the game controls, such as a monster or another player's island.</summary>
    PVE,

    /// <summary>Players against each other at the same time.</summary>
    PVP,

    /// <summary>Several players against an enemy that the game controls.</summary>
    M_PVE,

    /// <summary>A battle that the client runs without a server.</summary>
    Built_In,
}
