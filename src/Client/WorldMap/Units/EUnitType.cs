namespace Vantor.Game.WorldMap;

/// <summary>The types of units on the map. A unit has exactly one type; combinations serve to search for several types.</summary>
[Flags]
public enum EUnitType
{
    None = 0,

    /// <summary>A monster in a team dungeon.</summary>
    NormalMonster = 1,

    /// <summary>A strong monster that many players attack together: a lord of the main map, or the guild's boss.</summary>
    LordMonster = 2,
    LordGuardMonster = 4,

    /// <summary>A monster that exists only for this player.</summary>
    PrivateMonster = 8,

    /// <summary>A monster that marches against NPCs of the world map during a siege, or a monster in a guild's hunt.</summary>
    SiegeMonster = 16,

    /// <summary>A monster that guards a treasure.</summary>
    TreasureMonster = 32,

    /// <summary>All kinds of monsters.</summary>
    Monster = NormalMonster | LordMonster | LordGuardMonster | PrivateMonster | SiegeMonster | TreasureMonster,
    NormalNpc = 64,

    /// <summary>An NPC that monsters besiege.</summary>
    SiegeNpc = 128,

    /// <summary>An island with a treasure, which a treasure map has revealed.</summary>
    TreasureNpc = 256,

    /// <summary>All kinds of NPCs.</summary>
    Npc = NormalNpc | SiegeNpc | TreasureNpc,

    /// <summary>The island of a player.</summary>
    Home = 512,

    /// <summary>The territory of a guild.</summary>
    Guild = 1024,
}
