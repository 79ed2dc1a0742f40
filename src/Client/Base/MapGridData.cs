namespace Vantor.Game.Map;

/// <summary>A cell of the base's grid, with the building that stands there.</summary>
public sealed class MapGridData
{
    /// <summary>The building's own id, given by the server; -1 for none.</summary>
    public int SeverID = -1;

    /// <summary>Its row in the building table.</summary>
    public int buildingID;

    public short level;
    public short posX;
    public short posY;
}
