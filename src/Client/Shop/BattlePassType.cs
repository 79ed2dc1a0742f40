namespace Vantor.Sys.Mall;

/// <summary>The passes. The values are the indices of their tabs in the mall, and their numbers in bus messages.</summary>
public enum BattlePassType
{
    /// <summary>The level gifts. Their tab is hidden, and they have bus messages of their own.</summary>
    LordLevel = 0,

    /// <summary>The activity pass, whose points come from quests, harvests and upgrades.</summary>
    Normal = 1,

    /// <summary>The pass for raids.</summary>
    ArenaRank = 2,

    /// <summary>The pass for the Peak Arena.</summary>
    TopArena = 3,
}
