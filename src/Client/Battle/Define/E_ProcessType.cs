namespace Vantor.Battle.Define;

/// <summary>Who takes part in a battle, and whether a server runs it.</summary>
public enum E_ProcessType
{
    Editor,
    PVE,
    PVP,

    /// <summary>Several players against an enemy of the game.</summary>
    M_PVE,

    /// <summary>The client plays the battle on its own, without a server.</summary>
    Built_In,
}
