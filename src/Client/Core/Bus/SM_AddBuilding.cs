namespace Vantor.Sys.SysMessage.Msg;

/// <summary>A building on the grid, as a payload of messages between the scenes and systems of an island.</summary>
public class SM_AddBuilding
{
    /// <summary>The id that the server has given to this single building.</summary>
    public int SeverID;

    /// <summary>The id of the building's row in the building table.</summary>
    public int BuildingID;

    public short Level;
    public short posX;
    public short posY;
    public short statue;
}
