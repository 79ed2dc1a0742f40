namespace Vantor.Game.Map;

/// <summary>The data with which a building is placed again after its island has moved over the battlefield.</summary>
public sealed class SaveDataInfo
{
    /// <summary>Id of the player to whom the building belongs.</summary>
    public ulong ID;

    /// <summary>Id of this building on its island.</summary>
    public int severID;

    /// <summary>The kind of building.</summary>
    public int buildingID;

    /// <summary>Width of the building in cells.</summary>
    public int size;

    /// <summary>Width of the building's border that units can cross, in cells.</summary>
    public int noBlock;

    /// <summary>Position of the building's first cell, which has the smallest coordinates.</summary>
    public short posX;
    public short posY;

    /// <summary>Whether the building has already been placed at its new position, while other buildings of the island still have to follow.</summary>
    public bool isNew;
}
