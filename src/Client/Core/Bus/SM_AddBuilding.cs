namespace Vantor.Sys.SysMessage.Msg;

/// <summary>A building on the grid. While the player places a new building, only <see cref="BuildingID"/> and the position are set.</summary>
public class SM_AddBuilding
{
    /// <summary>The building's id, which the server has assigned.</summary>
    public int SeverID;

    /// <summary>The id of the building's row in the building table.</summary>
    public int BuildingID;

    /// <summary>The building's level, counted from 0; -1 during the first construction.</summary>
    public short Level;

    /// <summary>Column of the building's first cell.</summary>
    public short posX;

    /// <summary>Row of the building's first cell.</summary>
    public short posY;

    /// <summary>1 while the building is under construction or being upgraded, otherwise 0.</summary>
    public short statue;
}
