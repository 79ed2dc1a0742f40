namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the NPCs on the world map: people and monsters.</summary>
[Table("NPC.txt")]
public sealed class NPCInfoList
{
    public Dictionary<int, NPCInfo> _List;
}

/// <summary>An NPC on the world map: a person or a monster.</summary>
public sealed class NPCInfo
{
    [RowId] public int Id;
    /// <summary>1 a monster, 2 a person, 3 a lord (a strong monster), 4 a monster of the monster siege, a daily event.</summary>
    public int Type;
    /// <summary>
    /// Monsters: 30 or 31 for a lord, 60 for an elite monster. People: 50 for the treasure hunter, 99 for a person with a <see cref="GuideId"/>,
    /// above 900 for a person without a menu.
    /// </summary>
    public int SubType;
    public int Lv;
    [Unread] public int ShowFlag;
    /// <summary>Id of the hero whose model the NPC has; 0 for none.</summary>
    [RowOf(typeof(HeroInfoList))] public int RoleAvatar;
    /// <summary>Scale of the hero's model.</summary>
    public float RoleSize;
    /// <summary>Offset of the hero's model from the middle of the NPC's island, along x.</summary>
    public float RoleOffsetX;
    /// <summary>Offset of the hero's model from the middle of the NPC's island, along y.</summary>
    public float RoleOffsetY;
    /// <summary>Offset of the hero's model from the middle of the NPC's island, along z.</summary>
    public float RoleOffsetZ;
    /// <summary>Id of the island's model in <see cref="Vantor.Game.GameResources.Data.WorldMapRes"/>.</summary>
    public int IslandAvatar;
    /// <summary>Id of the hero whose portrait is shown.</summary>
    public int RoleIcon;
    /// <summary>The dungeon in which players fight the monster.</summary>
    [RowOf(typeof(DungeonInfoList))] public int Stage;
    /// <summary>Width in cells.</summary>
    public int PlotWidth;
    /// <summary>Height in cells.</summary>
    public int PlotHeight;
    [TextId] public int NameId;
    [RowOf(typeof(DropListInfo))] public int DropList;
    /// <summary>The feature that the NPC offers, a <see cref="FunctionOpenType"/>; 0 for none.</summary>
    public int Function;
    /// <summary>Text id of the description on the mini-map.</summary>
    [TextId] public int TextId;
    /// <summary>0 if the monster appears without a cloud around it.</summary>
    public int BbirthEffect;
    /// <summary>1 if players can look for a team against the monster.</summary>
    public int QuickTeam;
    /// <summary>Text id of the chat message that calls for a team. The text contains "{0}" for the name and "{1}" for the level.</summary>
    [TextId] public int TeamText;
    /// <summary>Id of the guide (a part of the tutorial) during which the NPC doesn't talk; 0 for none.</summary>
    public int GuideId;
    [RowOf(typeof(DialogueGroupList))] public int Dialogue;
}
