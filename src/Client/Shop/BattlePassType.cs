namespace Vantor.Sys.Mall;

/// <summary>The passes, as their bus messages name them. The gifts of the player's levels have messages of their own.</summary>
public enum BattlePassType
{
    LordLevel = 0,
    Normal = 1,
    ArenaRank = 2,
    TopArena = 3,
}
