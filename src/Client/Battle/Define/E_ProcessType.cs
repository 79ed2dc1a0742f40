namespace Vantor.Battle.Define;

/// <summary>Who takes part in a battle, and whether a server runs it.</summary>
public enum E_ProcessType
{
    /// <summary>A battle that a developer starts, without a server.</summary>
    Editor,

    /// <summary>A player against an enemy who takes no part.</summary>
    PVE,

    /// <summary>Players against each other at the same time.</summary>
    PVP,

    /// <summary>Several players against an enemy of the game.</summary>
    M_PVE,

    /// <summary>The client plays the battle on its own, without a server.</summary>
    Built_In,
}
