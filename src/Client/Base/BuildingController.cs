using Vantor.Sys;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Map;

/// <summary>Puts buildings into the world. So far a home is only the places where they will stand.</summary>
public sealed class BuildingController : Sys_Singleton<BuildingController>
{
    private const float _cell = 1.5f;

    /// <summary>A home under a root named after its owner; the buildings by their server's ids.</summary>
    public Dictionary<int, SceneObject> AddHome(SM_AddBuilding[] sM_AddBuildings, int userid)
    {
        var root = new SceneObject(userid.ToString());
        var made = new Dictionary<int, SceneObject>();
        foreach (var building in sM_AddBuildings)
        {
            var place = new SceneObject($"{building.posX},{building.posY}", new Transform(), root.Transform);
            place.Transform.LocalPosition = new Vector3(building.posX, 0, building.posY) * _cell;
            made[building.SeverID] = place;
        }
        return made;
    }
}
