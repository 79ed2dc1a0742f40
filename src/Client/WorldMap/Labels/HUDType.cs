namespace Vantor.Game.WorldMap;

/// <summary>The kinds of labels that a unit can have, at most one of each.</summary>
public enum HUDType
{
    /// <summary>The mark above an NPC with a task in a quest.</summary>
    Task = 0,
    Progress = 1,
    Player = 2,
    Monster = 3,
    Npc = 4,
    ChatBubble = 5,
    Treasure = 6,
    TreasureMonster = 7,

    /// <summary>The picture of an NPC's face.</summary>
    NpcIcon = 8,

    /// <summary>The flag of a player who accepts duels.</summary>
    PkFlag = 9,
}
