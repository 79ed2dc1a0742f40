using Vantor.Game.Map;
using Vantor.Sys.Building;

namespace Vantor.Game.Building;

/// <content>The part that creates a new building and finds a place for it.</content>
public partial class BuildingController
{
    /// <summary>
    /// Creates a new building in the free place that is nearest to the middle of the island. <see cref="MapData.GetCreateBuildingInfo"/> returns the
    /// building's record.
    /// </summary>
    /// <param name="camera">Moves to the new building, unless the building stands in the middle of the island.</param>
    /// <param name="gridG">Template of the green mark, which is shown if the building can stand in its place.</param>
    /// <param name="gridR">Template of the red mark, which is shown if it can't.</param>
    /// <param name="isFitting">Whether there is a free place. If not, the building appears in the middle of the island.</param>
    public virtual SceneObject CreateBuilding(int buildingID, short level, Camera camera, SceneObject gridG, SceneObject gridR, Transform parent, out bool isFitting)
    {
        var info = InfoOf(buildingID)!;
        var size = new Vector2(info.Width, info.Height);
        var rules = MapVerify.GetInstance();
        var placeType = GetPlaceType(Construction.IsSmallBuilding(info));
        var cell = rules.CameraCenter(size, camera, gridSize, placeType);
        isFitting = rules.CanPlace(cell, size, placeType);
        MapData.GetInstance().SetCreateBuildingInfo(new MapGridData
        {
            buildingID = buildingID,
            posX = (short)cell.X,
            posY = (short)cell.Y,
            level = level,
            buildingSize = info.Width,
        });
        var building = AddBuilding(parent, size, cell, buildingID, level, info.NoBlock);
        building.GetComponent<BuildingIdentity>()!.SeverID = BuildingIdentity.New;
        OpenGridColor(building, gridG, gridR, size, buildingID, level); // adds both marks
        SetLifted(building, true);
        ShowArrows(building);
        Show(building, BuildingParts.Range, true);
        SetColor(building, isFitting ? gridG : gridR); // shows the green or the red mark
        return building;
    }

    /// <summary>Returns where new buildings can stand, as a type for <see cref="MapVerify.CameraCenter"/>.</summary>
    /// <param name="isSmall">Whether the building stands on another one.</param>
    internal virtual int GetPlaceType(bool isSmall) => isSmall ? 3 : 0; // small and other buildings of the player's island

    /// <summary>Shows the arrows at the edges of a building, which mean that it can be moved.</summary>
    internal void ShowArrows(SceneObject building)
    {
        if (Find(building, BuildingParts.Arrows) is var arrows && arrows != null)
        {
            const int modelCells = 4; // the arrows are made for a building of 4 x 4 cells
            var size = building.GetComponent<BoxCollider>()!.Size;
            arrows.Transform.LocalScale = new Vector3(size.X / (modelCells * gridSize.X), 1, size.Z / (modelCells * gridSize.Y));
            arrows.SetActive(true);
        }
    }
}
