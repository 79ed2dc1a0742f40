namespace Vantor.Sys.SysMessage.Msg;

/// <summary>A building on the grid, as the base's scenes and systems tell each other about it.</summary>
public class SM_AddBuilding
{
    /// <summary>The building's own id, given by the server.</summary>
    public int SeverID;

    /// <summary>Its row in the building table.</summary>
    public int BuildingID;

    public short Level;
    public short posX;
    public short posY;
    public short statue;
}
