using Vantor.Sys.Building.Data;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Controller.Scene;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class LayoutManagerSceneController
{
    /// <summary>Converts a building's data to the record that the view needs.</summary>
    public SM_AddBuilding GetSM_AddBuilding(BuildingData aBuilding) => new()
    {
        BuildingID = aBuilding.BuildingId,
        SeverID = aBuilding.IndexId,
        Level = Math.Max(aBuilding.Level, (short)0),
        posX = (short)aBuilding.PosX,
        posY = (short)aBuilding.PosY,
    };
}
