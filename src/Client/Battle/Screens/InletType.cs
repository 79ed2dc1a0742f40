namespace Vantor.UI.Battle;

/// <summary>Where the player can fight, as <see cref="SysMessageTypes.SMT_CloseBattleInletPanel"/> tells it.</summary>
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
