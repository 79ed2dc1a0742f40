namespace Vantor.DevTools.Dungeons;

/// <summary>A plot in the dungeon editor: a building with the ground below it, and with the heroes and the soldier who guard it.</summary>
public sealed class DungeonToolBuilding : Component
{
    /// <summary>Id of the plot in the dungeon.</summary>
    public int ID;
    public DungeonBuildingInfo dungeonBuildingInfo = null!;
    public DungeonToolCharacter? SoldierCharacter;

    /// <summary>The heroes, by their ids.</summary>
    public Dictionary<int, DungeonToolCharacter> characterDic = [];

    /// <summary>Destroys the plot, together with its heroes and its soldier.</summary>
    public void Dispose() => Destroy(Owner);
}

/// <summary>A hero or soldier who guards a plot.</summary>
public sealed class DungeonToolCharacter : Component
{
    /// <summary>Id of the character within its plot.</summary>
    public int ID;

    /// <summary>Id of the plot to which the character belongs.</summary>
    public int ParentID;
    public DungeonCharacterInfo dungeonCharacterInfo = null!;

    public void Dispose() => Destroy(Owner);
}

/// <summary>The marker that shows a slot at the edge of a plot, where a hero can stand.</summary>
public sealed class DungeonToolBase : Component
{
    /// <summary>Index of the slot in the list of the plot's slots for heroes.</summary>
    public int DataIdx;
}
