namespace Vantor.Sys.Mall;

/// <summary>The passes, as they are numbered in bus messages. The gifts for player levels (LordLevel) have messages of their own.</summary>
public enum BattlePassType
{
    LordLevel = 0,
    Normal = 1,
    ArenaRank = 2,
    TopArena = 3,
}
