namespace Vantor.LocalServices;

/// <summary>What is being fought for, as the client numbers it.</summary>
internal enum BattleKind
{
    Plunder = 1,
    Dungeon = 2,
    Pvp = 5,
    BossDungeon = 12,
    PrivateMonster = 13,
    NoviceDungeon = 14,
}
