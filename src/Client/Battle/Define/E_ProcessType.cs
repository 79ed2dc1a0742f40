namespace Vantor.Battle.Define;

/// <summary>Who takes part in a battle, and who answers for it.</summary>
public enum E_ProcessType
{
    Editor,
    PVE,
    PVP,

    /// <summary>Several players against an enemy of the game.</summary>
    M_PVE,

    /// <summary>The game plays it with itself.</summary>
    Built_In,
}
