using Vantor.Game.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <summary>Builds whole territories, as others see them.</summary>
public static class AllianceBuilding
{
    /// <summary>The table counts in pairs of cells.</summary>
    private const int _cells = 2;

    /// <summary>All buildings under a root with this name; by their server's ids.</summary>
    public static Dictionary<int, SceneObject> AddHome(SM_AddBuilding[] buildings, int userid)
    {
        var root = new SceneObject(userid.ToString());
        var made = new Dictionary<int, SceneObject>();
        foreach (var building in buildings)
        {
            if (SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(building.BuildingID) is { } info)
            {
                made[building.SeverID] = BuildingController.GetInstance().AddBuilding(root.Transform, new Vector2(info.Width, info.Height) * _cells,
                    new Vector2(building.posX, building.posY), building.BuildingID, building.Level, 1);
            }
        }
        return made;
    }
}
