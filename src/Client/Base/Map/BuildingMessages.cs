using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>Converts buildings of the grid into the records that are sent to the screens.</summary>
internal static class BuildingMessages
{
    public static SM_AddBuilding ToMessage(this MapGridData building) => new()
    {
        SeverID = building.SeverID,
        BuildingID = building.buildingID,
        Level = building.level,
        posX = building.posX,
        posY = building.posY,
        statue = building.statue, // 1 while the building is being built or upgraded
    };

    public static SM_AddBuilding ToMessage(this ChildBuilding building) => new()
    {
        SeverID = building.SeverID,
        BuildingID = building.BuildingID,
        Level = building.Level,
        posX = building.posX,
        posY = building.posY,
        statue = building.statue, // 1 while the building is being built or upgraded
    };
}
