namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the characters and monsters on the world map.</summary>
[Table("NPC.txt")]
public sealed class NPCInfoList
{
    public Dictionary<int, NPCInfo> _List;
}

public sealed class NPCInfo
{
    [RowId] public int Id;
    public int Type;
    public int SubType;
    public int Lv;
    public int ShowFlag;
    /// <summary>Id of the hero whose model the character has; 0 for none.</summary>
    [RowOf(typeof(HeroInfoList))] public int RoleAvatar;
    public float RoleSize;
    public float RoleOffsetX;
    public float RoleOffsetY;
    public float RoleOffsetZ;
    public int IslandAvatar;
    public int RoleIcon;
    [RowOf(typeof(DungeonInfoList))] public int Stage;
    /// <summary>Width in cells.</summary>
    public int PlotWidth;
    /// <summary>Height in cells.</summary>
    public int PlotHeight;
    [TextId] public int NameId;
    [RowOf(typeof(DropListInfo))] public int DropList;
    public int Function;
    [TextId] public int TextId;
    public int BbirthEffect;
    public int QuickTeam;
    /// <summary>Text id of the chat message that calls for a team. The text contains "{0}" for the name and "{1}" for the level.</summary>
    [TextId] public int TeamText;
    public int GuideId;
    [RowOf(typeof(DialogueGroupList))] public int Dialogue;
}
