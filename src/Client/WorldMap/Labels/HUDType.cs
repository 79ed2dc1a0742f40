namespace Vantor.Game.WorldMap;

/// <summary>The kinds of labels that a unit can have, at most one of each.</summary>
public enum HUDType
{
    Task = 0,
    Progress = 1,
    Player = 2,
    Monster = 3,
    Npc = 4,
    ChatBubble = 5,
    Treasure = 6,
    TreasureMonster = 7,
    NpcIcon = 8,
    PkFlag = 9,
}
