namespace Vantor.Battle;

/// <summary>Kinds of battles. The numbers are also used by the servers, so they can't be changed.</summary>
public enum E_CombatType
{
    /// <summary>A battle of a developer tool.</summary>
    Editor = 0,
    /// <summary>A raid: an attack on another player's island for resources and points.</summary>
    Plunder = 1,
    /// <summary>A stage of the expedition.</summary>
    Dungeon = 2,
    /// <summary>A battle against a monster of the world map or the guild hunt.</summary>
    Monster = 3,
    /// <summary>A showdown: heroes against heroes, without islands.</summary>
    Arena = 4,
    /// <summary>An attack on another player's island: a duel on the world map, or a battle in the borderland.</summary>
    PVP = 5,
    /// <summary>A battle of a team in a dungeon of the world map.</summary>
    TeamDungeon = 6,
    /// <summary>A battle of several players against one monster of the world map. No feature of the game leads to such battles yet.</summary>
    MultiMapMonster = 7,
    /// <summary>A battle against the guild's boss.</summary>
    GuildMonster = 8,
    /// <summary>A battle between two players in the Peak Arena.</summary>
    RealTime_Arena = 9,
    /// <summary>A defence of the player's island against several rounds of enemies.</summary>
    HomeLand_Defense = 10,
    /// <summary>A battle for the rewards of a dungeon. No feature of the game leads to such battles yet.</summary>
    RewardDungeon = 11,
    /// <summary>A battle against a boss of the expedition.</summary>
    BossDungeon = 12,
    /// <summary>A battle against a monster that only this player can meet.</summary>
    PrivateMonster = 13,
    /// <summary>A training battle, before the player's first raid.</summary>
    NoviceDungeon = 14,
    /// <summary>The first battle of a new player, in the tutorial.</summary>
    NewcomerGuide = 998,
    /// <summary>A practice battle of the player's own heroes, for developers.</summary>
    Trial = 999,
    /// <summary>A battle that presents the skills of heroes. The player doesn't take part.</summary>
    HeroShow = 1000,
}
