namespace Vantor.Game.WorldMap;

/// <summary>The kinds of labels that a unit can have, at most one of each.</summary>
public enum HUDType
{
    /// <summary>The mark above an NPC to whom a quest leads the player.</summary>
    Task = 0,

    /// <summary>A progress bar. No unit has one yet.</summary>
    Progress = 1,

    /// <summary>The name of an island's owner.</summary>
    Player = 2,
    /// <summary>The name and level of a strong monster.</summary>
    Monster = 3,
    /// <summary>The name of an NPC.</summary>
    Npc = 4,
    ChatBubble = 5,

    /// <summary>The name of a treasure island.</summary>
    Treasure = 6,

    /// <summary>The name of a treasure's guard.</summary>
    TreasureMonster = 7,

    /// <summary>The portrait of an NPC.</summary>
    NpcIcon = 8,

    /// <summary>The flag of a player who accepts duels.</summary>
    PkFlag = 9,
}
