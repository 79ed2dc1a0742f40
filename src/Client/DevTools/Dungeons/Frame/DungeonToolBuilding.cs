namespace Vantor.DevTools.Dungeons;

/// <summary>A plot on the editor's ground, with those who stand around it.</summary>
public sealed class DungeonToolBuilding : Component
{
    public int ID;
    public DungeonBuildingInfo dungeonBuildingInfo = null!;
    public DungeonToolCharacter? SoldierCharacter;
    public Dictionary<int, DungeonToolCharacter> characterDic = [];

    /// <summary>The heroes and the soldier go with it.</summary>
    public void Dispose() => Destroy(Owner);
}

/// <summary>A hero or soldier on the editor's ground.</summary>
public sealed class DungeonToolCharacter : Component
{
    public int ID;

    /// <summary>The plot's.</summary>
    public int ParentID;
    public DungeonCharacterInfo dungeonCharacterInfo = null!;

    public void Dispose() => Destroy(Owner);
}

/// <summary>Marks a place around a plot where a hero can stand.</summary>
public sealed class DungeonToolBase : Component
{
    public int DataIdx;
}
