namespace Vantor.Game.WorldMap;

/// <summary>The types of units on the map. A unit has exactly one type; combinations serve to search for several types.</summary>
[Flags]
public enum EUnitType
{
    None = 0,
    NormalMonster = 1,
    LordMonster = 2,
    LordGuardMonster = 4,
    /// <summary>A monster that exists only for this player.</summary>
    PrivateMonster = 8,
    SiegeMonster = 16,
    TreasureMonster = 32,
    Monster = NormalMonster | LordMonster | LordGuardMonster | PrivateMonster | SiegeMonster | TreasureMonster,
    NormalNpc = 64,
    SiegeNpc = 128,
    TreasureNpc = 256,
    Npc = NormalNpc | SiegeNpc | TreasureNpc,
    Home = 512,
    Guild = 1024,
}
