namespace Vantor.UI.Battle.BattleInlet;

/// <summary>Where the player can fight, as <see cref="SysMessageTypes.SMT_CloseBattleInletPanel"/> tells it: his entries in the choice of battles, from the top.</summary>
public enum InletType
{
    KingExp,
    HomeLandDefense,
    Plunder,
    ShowdownArena,
    PeakArena,

    /// <summary>Nothing was chosen yet.</summary>
    TypeCount,
}
