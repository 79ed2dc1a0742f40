using Vantor.Game.Map;
using Vantor.Sys.Building;
using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Building;

/// <summary>Makes the objects of buildings on the layout grid: those of layouts, and of bases that the player visits.</summary>
public partial class MapLayoutBuilding : BuildingController
{
    public static new MapLayoutBuilding GetInstance() => Sys_Singleton<MapLayoutBuilding>.GetInstance();

    /// <summary>It looks at the camera, and knows its own id. A small one hangs on the one on which it stands.</summary>
    public SceneObject AddBuilding(Transform root, SM_AddBuilding building, BuildingBaseInfo info)
    {
        var made = AddBuilding(root, new Vector2(info.Width, info.Height), new Vector2(building.posX, building.posY), building.BuildingID, building.Level, info.NoBlock);
        made.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        made.Transform.Find(BuildingParts.Lower)!.LocalPosition = new Vector3((info.Width / 2f) + 1, 0, (info.Height / 2f) + 1) * BaseGrid.CellSize; // before it, as the player sees it
        made.GetComponent<StandingBuilding>()!.SeverID = building.SeverID;
        if (info.SubType == BuildingParts.OnOtherType)
        {
            StandingBuilding.HangOnHost(made, root, MapData.GetInstance().mapLayoutGrid);
        }
        return made;
    }

    /// <summary>The ring of a marked camp stays as wide as its heroes go.</summary>
    public override void fightDistancentShow(SceneObject? go, bool show, int building, int level) =>
        base.fightDistancentShow(go, show, building == Construction.HeroCamp ? 0 : building, level);

    /// <summary>Only whole steps are shown here.</summary>
    protected override float StepsOf(int range) => MathF.Truncate(range / RangeStep);
}
