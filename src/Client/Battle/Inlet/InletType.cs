namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The kinds of battles in the <see cref="BattleInletPanel"/>, in the order of their entries.</summary>
public enum InletType
{
    /// <summary>The expedition.</summary>
    KingExp,
    HomeLandDefense,
    /// <summary>Raids on other players' islands.</summary>
    Plunder,
    ShowdownArena,
    PeakArena,

    /// <summary>The number of kinds. As a value, it means that none has been chosen yet.</summary>
    TypeCount,
}
