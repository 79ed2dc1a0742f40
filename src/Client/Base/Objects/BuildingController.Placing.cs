using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>A new building that looks for its place.</content>
public partial class BuildingController
{
    /// <summary>
    /// Puts a new building on the free spot nearest to the middle, ready to be moved. It is the one of which
    /// <see cref="MapData.GetCreateBuildingInfo"/> tells.
    /// </summary>
    /// <param name="isFitting">False when there is no such spot.</param>
    public SceneObject CreateBuilding(int buildingID, short level, Camera camera, SceneObject gridG, SceneObject gridR, Transform parent, out bool isFitting)
    {
        var info = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingID)!;
        var size = new Vector2(info.Width, info.Height);
        var rules = MapVerify.GetInstance();
        var isSmall = info.SubType == BuildingParts.OnOtherType;
        var place = rules.CameraCenter(size, camera, gridSize, isSmall ? 3 : 0);
        isFitting = isSmall ? rules.IsCreatebuildingType5(place, size, true) : rules.IsCreatebuilding(place, size, true);
        MapData.GetInstance().SetCreateBuildingInfo(new MapGridData
        {
            buildingID = buildingID,
            posX = (short)place.X,
            posY = (short)place.Y,
            level = level,
            buildingSize = info.Width,
        });
        var made = AddBuilding(parent, size, place, buildingID, level, info.NoBlock);
        made.GetComponent<StandingBuilding>()!.SeverID = StandingBuilding.New;
        OpenGridColor(made, gridG, gridR, size, buildingID, level);
        SetLifted(made, true);
        ShowSigns(made);
        Show(made, BuildingParts.Range, true);
        SetColor(made, isFitting ? gridG : gridR);
        return made;
    }

    /// <summary>Arrows at the edges of a building: it can be moved.</summary>
    internal void ShowSigns(SceneObject building)
    {
        if (Find(building, BuildingParts.Signs) is var signs && signs != null)
        {
            var size = building.GetComponent<BoxCollider>()!.Size;
            signs.Transform.LocalScale = new Vector3(size.X / (4 * gridSize.X), 1, size.Z / (4 * gridSize.Y));
            signs.SetActive(true);
        }
    }
}
