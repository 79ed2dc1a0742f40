namespace Vantor.Battle;

/// <summary>Kinds of battles. The numbers are also used by the servers, so they can't be changed.</summary>
public enum E_CombatType
{
    Editor = 0,
    Plunder = 1,
    Dungeon = 2,
    Monster = 3,
    Arena = 4,
    PVP = 5,
    TeamDungeon = 6,
    MultiMapMonster = 7,
    GuildMonster = 8,
    RealTime_Arena = 9,
    HomeLand_Defense = 10,
    RewardDungeon = 11,
    BossDungeon = 12,
    PrivateMonster = 13,
    NoviceDungeon = 14,
    NewcomerGuide = 998,
    Trial = 999,
    HeroShow = 1000,
}
