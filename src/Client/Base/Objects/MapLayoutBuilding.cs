using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Building;

/// <summary>Creates the objects of buildings in layouts and on islands that the player visits.</summary>
public partial class MapLayoutBuilding : BuildingController
{
    private protected override BaseGrid Grid => MapData.GetInstance().mapLayoutGrid;

    public static new MapLayoutBuilding GetInstance() => Sys_Singleton<MapLayoutBuilding>.GetInstance();

    /// <summary>Creates a building that faces the camera. A small building is attached to the building below it.</summary>
    public SceneObject AddBuilding(Transform root, SM_AddBuilding building, BuildingBaseInfo info)
    {
        var created = AddBuilding(root, new Vector2(info.Width, info.Height), new Vector2(building.posX, building.posY), building.BuildingID, building.Level, info.NoBlock);
        created.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        // The building's buttons appear at this point, in front of the building.
        created.Transform.Find(BuildingParts.PointBelow)!.LocalPosition = new Vector3((info.Width / 2f) + 1, 0, (info.Height / 2f) + 1) * BaseGrid.CellSize;
        created.GetComponent<BuildingIdentity>()!.SeverID = building.SeverID;
        if (Construction.IsSmallBuilding(info))
        {
            BuildingIdentity.AttachToBuildingBelow(created, root, MapData.GetInstance().mapLayoutGrid);
        }
        return created;
    }

    /// <summary>Shows or hides the rings that mark a building's range. The ring of a hero camp keeps its size, which depends on the camp's flag.</summary>
    public override void fightDistancentShow(SceneObject? go, bool show, int building, int level) =>
        base.fightDistancentShow(go, show, building == Construction.HeroCamp ? 0 : building, level); // 0 keeps the size

    internal override int GetPlaceType(bool isSmall) => isSmall ? 4 : 2; // small and other buildings of a layout

    /// <summary>Converts a range from the tables into whole steps, see <see cref="BuildingController.RangeStep"/>.</summary>
    protected override float StepsOf(int range) => MathF.Truncate(range / RangeStep);
}
