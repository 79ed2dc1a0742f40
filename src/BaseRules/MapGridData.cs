namespace Vantor.Game.Map;

/// <summary>A cell of a base's grid, with the building that stands there.</summary>
/// <remarks>
/// Only a building's first cell, the one of least x and y, knows all about it. The others have its name, which leads to
/// the first. On the field of a fight every cell also knows id, kind and owner.
/// </remarks>
public sealed class MapGridData
{
    public const int Unusable = 0;
    public const int Free = 1;
    public const int Covered = 2;

    /// <summary>The owner's user id. On the field of a fight only.</summary>
    public ulong ID;

    public short posX;
    public short posY;

    /// <summary><see cref="Unusable"/>, <see cref="Free"/> or <see cref="Covered"/>.</summary>
    public int GridType;

    /// <summary>The kind: its row in the building table.</summary>
    public int buildingID;

    /// <summary>"x,y" of the first cell of the building that covers this one, or empty.</summary>
    public string buildingName = "";

    /// <summary>The building's own id, given by the server; 1 for the core, -1 for none.</summary>
    public int SeverID = -1;

    public short level;

    /// <summary>1 while something is being built or raised, else 0.</summary>
    public short statue;

    /// <summary>The building's width in cells.</summary>
    public int buildingSize;

    /// <summary>The id of the building whose garrison is shown here, or -1.</summary>
    public int ArmySeverID = -1;

    /// <summary>The heroes or soldiers of the garrison.</summary>
    public int[] heroID = [];

    /// <summary>How many cells at the building's edge block nobody.</summary>
    public int poolType;

    /// <summary>1 where the building blocks the way.</summary>
    public int blockType;

    /// <summary>What stands on this building.</summary>
    public ChildBuilding[] childBuilding = [];

    /// <summary>The look of a flag.</summary>
    public int form;

    /// <summary>The mark that the building can rise a level is shown.</summary>
    public bool levelUpStatue;

    /// <summary>The object with the cell's name, while developers see it.</summary>
    public object? gridTxt;

    /// <summary>Nothing stands there any more. What it was, and at which level, stays readable.</summary>
    internal void Clear()
    {
        SeverID = -1;
        buildingName = "";
        ArmySeverID = -1;
        heroID = [];
        blockType = 0;
        childBuilding = [];
        form = 0;
        levelUpStatue = false;
    }

    /// <summary>The same building in a record of its own.</summary>
    public MapGridData Copy() => (MapGridData)MemberwiseClone();
}
