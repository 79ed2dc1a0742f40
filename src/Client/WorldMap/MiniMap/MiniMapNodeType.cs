namespace Vantor.UI.World;

/// <summary>What a flag on the mini-map stands for.</summary>
public enum MiniMapNodeType
{
    /// <summary>An NPC who is always on the map.</summary>
    Normal = 0,

    /// <summary>An NPC whom monsters attack during a siege.</summary>
    SiegeNpc = 1,

    /// <summary>A monster that exists only for this player.</summary>
    PrivateMonster = 2,

    /// <summary>The NPC who gives quests for treasures. Not an <c>EUnitType.TreasureNpc</c>, which is an island with a treasure.</summary>
    TreasureNpc = 3,

    /// <summary>An island with a treasure.</summary>
    Treasure = 4,

    /// <summary>The guard of a treasure.</summary>
    TreasureMonster = 5,

    /// <summary>A lord: a strong monster with guards, which many players attack together.</summary>
    LordMonster = 6,
}
