namespace Vantor.DevTools.Dungeons;

/// <summary>How the current dungeon was created or opened.</summary>
public enum EditType
{
    None = 0,
    /// <summary>A new dungeon without a core. The first building that is placed becomes the core.</summary>
    EmptyTemplate = 1,
    /// <summary>A new dungeon whose core is a building.</summary>
    CoreBuildingTemplate = 2,
    /// <summary>A new dungeon with ruins, on which the developer places a hero as the core.</summary>
    CoreCharacterTemplate = 3,
    /// <summary>A dungeon that is already in the table.</summary>
    OpenFile = 4,
}

/// <summary>The dungeon that is being edited. In the editor, a plot is a building together with the ground below it.</summary>
public sealed class DungeonCache
{
    public DungeonInfo? dungeonInfo;

    /// <summary>Id under which the dungeon will be saved; 0 to keep its id.</summary>
    public int newId;

    /// <summary>How the dungeon was created or opened.</summary>
    public EditType editType;

    /// <summary>The selected plot; null for none.</summary>
    public DungeonToolBuilding? curEditBuildingInfo;

    /// <summary>The plots of the dungeon, by their ids.</summary>
    public Dictionary<int, DungeonToolBuilding> buildingDic = [];
}

/// <summary>The tables that the editor uses. It changes only the table of dungeons.</summary>
public sealed class FileData
{
    public BuildingInfoMgr m_BuildingInfo = null!;
    public HeroInfoMgr m_HeroInfo = null!;
    public DungeonInfoMgr m_DungeonInfo = null!;
}

/// <summary>Settings of the dungeon editor.</summary>
public sealed class DungeonSetting
{
    /// <summary>Whether a click in the list of buildings places a building instead of selecting the row.</summary>
    public bool IsIntelligent = true;
}
