namespace Vantor.Sys.Mall;

/// <summary>The passes, as they are numbered in bus messages. The gifts for player levels (LordLevel) have messages of their own.</summary>
public enum BattlePassType
{
    LordLevel = 0,

    /// <summary>The activity pass.</summary>
    Normal = 1,

    /// <summary>The pass for raids.</summary>
    ArenaRank = 2,

    /// <summary>The pass for the peak arena.</summary>
    TopArena = 3,
}
