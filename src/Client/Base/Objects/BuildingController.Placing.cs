using Vantor.Game.Map;

namespace Vantor.Game.Building;

/// <content>The part that creates a new building and finds a place for it.</content>
public partial class BuildingController
{
    /// <summary>
    /// Creates a new building in the free place that is nearest to the middle, ready to be
    /// moved. <see cref="MapData.GetCreateBuildingInfo"/> returns its record.
    /// </summary>
    /// <param name="isFitting">False if there is no such place.</param>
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

    /// <summary>Shows the arrows at the edges of a building, which mean that it can be moved.</summary>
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
