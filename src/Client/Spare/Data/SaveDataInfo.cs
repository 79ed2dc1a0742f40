namespace Vantor.Game.Map;

/// <summary>A copy of a building, from which the building is put down again when its island moves over the battlefield. No battle moves islands yet.</summary>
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

    /// <summary>Width of the building's edge, in cells, that doesn't block movement.</summary>
    public int noBlock;

    /// <summary>Position of the building's first cell, which has the smallest coordinates.</summary>
    public short posX;
    public short posY;

    /// <summary>Whether the building has already been put down at its new position, while others of the island still have to be moved.</summary>
    public bool isNew;
}
