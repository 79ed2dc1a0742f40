using Vantor.Game.Building;
using Vantor.Game.GameResources;
using Vantor.Render;

namespace Vantor.Game.Alliance;

/// <summary>Creates the objects of guild buildings, in the territory's editor and on the world map.</summary>
public sealed partial class AllianceBuilding : MapLayoutBuilding
{
    /// <summary>Grid cells per unit of the sizes in the table.</summary>
    private const int _cellsPerUnit = 2;

    public static new AllianceBuilding GetInstance() => Sys_Singleton<AllianceBuilding>.GetInstance();

    /// <summary>Puts up scaffolding that fits the size of a building, unless it is already there.</summary>
    /// <param name="buildingID">The kind of building.</param>
    public static void BeginWork(SceneObject building, int buildingID)
    {
        const int maxSmallWidth = 4; // in cells
        const int maxMediumWidth = 8; // the large scaffolding is as wide as ten cells
        var scaffolding = GetInstance().InfoOf(buildingID)?.Width switch { <= maxSmallWidth => 0, <= maxMediumWidth => 3, _ => 4 }; // numbers of the small, medium and large scaffolding
        BeginWork(building, scaffolding, default);
    }

    /// <summary>Shows dust around a building that the player has put down.</summary>
    public override void addMoveEffect(SceneObject gridGo)
    {
        const int dustAsset = 26;
        const float dustWidth = 4; // in world units
        var dust = ResourcesMgr.GetGrid(dustAsset, gridGo.Transform.Parent);
        dust.Transform.Position = gridGo.Transform.Position;
        dust.Transform.LocalScale = new Vector3(gridGo.GetComponent<BoxCollider>()!.Size.X / dustWidth);
        dust.AddComponent<SuppliesAnimation>().EndSceneObject(); // removes the dust after two seconds
    }

    internal override int GetPlaceType(bool isSmall) => 1; // on the guild's territory

    internal override BuildingBaseInfo? InfoOf(int buildingID) => SchemeMgr.singleton.GetGuildBuidingInfoMgr().GetBuildingBaseInfo(buildingID) is { } info
        // The race of a core decides how the ground of its island looks. All guild territories have the ground of race 1.
        ? new BuildingBaseInfo { Width = (byte)(info.Width * _cellsPerUnit), Height = (byte)(info.Height * _cellsPerUnit), Race = 1 }
        : null;
}
