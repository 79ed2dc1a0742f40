namespace Vantor.UI.World;

/// <summary>Whom a flag on the mini-map shows.</summary>
public enum MiniMapNodeType
{
    /// <summary>Somebody who always lives there.</summary>
    Normal = 0,
    SiegeNpc = 1,
    PrivateMonster = 2,
    /// <summary>Who knows about treasures.</summary>
    TreasureNpc = 3,
    Treasure = 4,
    TreasureMonster = 5,
    LordMonster = 6,
}
