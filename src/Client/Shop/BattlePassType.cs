namespace Vantor.Sys.Mall;

/// <summary>The passes, as their bus messages name them.</summary>
public enum BattlePassType
{
    Normal = 1,
    ArenaRank = 2,
    TopArena = 3,
}
