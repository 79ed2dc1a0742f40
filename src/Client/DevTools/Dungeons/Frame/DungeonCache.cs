namespace Vantor.DevTools.Dungeons;

/// <summary>How the dungeon came to be edited.</summary>
public enum EditType
{
    None = 0,
    EmptyTemplate = 1,
    CoreBuildingTemplate = 2,
    CoreCharacterTemplate = 3,
    OpenFile = 4,
}

/// <summary>The dungeon that is being edited.</summary>
public sealed class DungeonCache
{
    public DungeonInfo? dungeonInfo;

    /// <summary>The number under which it will be saved; 0 for its own.</summary>
    public int newId;
    public EditType editType;

    /// <summary>The plot that was chosen.</summary>
    public DungeonToolBuilding? curEditBuildingInfo;
    public Dictionary<int, DungeonToolBuilding> buildingDic = [];
}

/// <summary>The tables that the editor works on.</summary>
public sealed class FileData
{
    public BuildingInfoMgr m_BuildingInfo = null!;
    public HeroInfoMgr m_HeroInfo = null!;
    public DungeonInfoMgr m_DungeonInfo = null!;
}

public sealed class DungeonSetting
{
    /// <summary>A touch on a building in the list puts it on the ground at once.</summary>
    public bool IsIntelligent = true;
}
