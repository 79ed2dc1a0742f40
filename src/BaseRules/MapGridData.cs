namespace Vantor.Game.Map;

/// <summary>A cell in the grid of an island, with the building that stands there.</summary>
/// <remarks>
/// Only the first cell of a building, the one with the lowest x and y, contains all data. The other cells contain the position of the first cell, in
/// <see cref="buildingName"/>.
/// </remarks>
public sealed partial class MapGridData
{
    /// <summary>State of a cell outside the usable square: no building can stand there.</summary>
    public const int Unusable = 0;

    /// <summary>State of a cell on which a building can stand.</summary>
    public const int Free = 1;

    /// <summary>State of a cell on which a building stands.</summary>
    public const int Covered = 2;

    /// <summary>User id of the owner. Only set on the battlefield.</summary>
    public ulong ID;

    /// <summary>Column of the cell on the grid.</summary>
    public short posX;

    /// <summary>Row of the cell on the grid.</summary>
    public short posY;

    /// <summary>State of the cell: <see cref="Unusable"/>, <see cref="Free"/> or <see cref="Covered"/>.</summary>
    public int GridType;

    /// <summary>The kind of building: its id in the building table.</summary>
    public int buildingID;

    /// <summary>The first cell of the building that covers this cell, as "x,y"; empty if there is none.</summary>
    public string buildingName = "";

    /// <summary>
    /// Id of this one building; -1 for none. On islands, the server assigns it, and the core has 1. In the layout editor and on the battlefield,
    /// buildings can have other ids.
    /// </summary>
    public int SeverID = -1;

    /// <summary>The building's level, counted from 0 on islands and from 1 in a guild's territory; -1 during the first construction.</summary>
    public short level;

    /// <summary>1 while the building is under construction or being upgraded, otherwise 0.</summary>
    public short statue;

    /// <summary>The building's width in cells.</summary>
    public int buildingSize;

    /// <summary>Equal to <see cref="SeverID"/> if the building has a garrison; -1 or 0 if it has none.</summary>
    public int ArmySeverID = -1;

    /// <summary>Table ids of the heroes or soldiers in the garrison.</summary>
    public int[] heroID = [];

    /// <summary>Width of the building's edge on which units can walk, in cells.</summary>
    public int poolType;

    /// <summary>1 if the cell blocks movement, otherwise 0.</summary>
    public int blockType;

    /// <summary>The small buildings that stand on this building.</summary>
    public ChildBuilding[] childBuilding = [];

    /// <summary>State of the flag on a hero camp: 0 for lowered, any other number for raised.</summary>
    public int form;

    /// <summary>Whether the mark for a possible upgrade is shown on the building.</summary>
    public bool levelUpStatue;

    /// <summary>Removes the building from the cell. Its kind and level stay readable, and the caller sets <see cref="GridType"/>.</summary>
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

    /// <summary>Returns a copy of the cell and its building.</summary>
    public MapGridData Copy() => (MapGridData)MemberwiseClone();
}
