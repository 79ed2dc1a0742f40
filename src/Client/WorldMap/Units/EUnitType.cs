namespace Vantor.Game.WorldMap;

/// <summary>What stands on the map. A unit is of one kind; several together choose units.</summary>
[Flags]
public enum EUnitType
{
    None = 0,
    NormalMonster = 1,
    LordMonster = 2,
    LordGuardMonster = 4,
    /// <summary>Only this player meets it.</summary>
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
