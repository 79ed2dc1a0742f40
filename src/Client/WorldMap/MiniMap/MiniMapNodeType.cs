namespace Vantor.UI.World;

/// <summary>What a flag on the mini-map stands for.</summary>
public enum MiniMapNodeType
{
    /// <summary>An NPC who is always on the map.</summary>
    Normal = 0,
    SiegeNpc = 1,
    PrivateMonster = 2,
    /// <summary>The NPC who gives quests for treasures.</summary>
    TreasureNpc = 3,
    Treasure = 4,
    TreasureMonster = 5,

    /// <summary>A strong monster of the siege, which has guards.</summary>
    LordMonster = 6,
}
