using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>The part that moves the camera to buildings, and finds their positions on the screen.</content>
public sealed partial class MapView
{
    /// <summary>Greater ids belong to things that aren't buildings: the shop for limited-time events, which no island has yet.</summary>
    private const int _lastBuildingId = 10000;
    private const int _shopId = 10001;

    private readonly TipPlaces _tips = new();

    /// <summary>Moves the camera to a building and selects it. If the player holds a building, it is put down first.</summary>
    /// <param name="gridPosi">Offset from the building to the middle of the screen, in cells.</param>
    /// <param name="buildingUp">Whether to lift the building as well, because the tutorial asks the player to move it.</param>
    /// <param name="showBuildingList">Whether the list of new buildings may open again if the player was placing a building from this list.</param>
    public void GetCameraToBuilding(int serverId, Vector2 gridPosi, bool buildingUp, bool showBuildingList)
    {
        _buildingMove.SetisShowList(showBuildingList);
        // Also puts down a held building.
        var movement = _homeCamera.MoveToBuilding(serverId, gridPosi, isHigh: buildingUp);
        _buildingMove.SetisShowList(isAllowed: true);
        if (movement is not var (record, tween) || FindObject(serverId) is var building && building == null)
        {
            return;
        }
        if (buildingUp)
        {
            _buildingMove.buildingErrorMove(record, mayLift: true); // selects and lifts the building
            tween.OnComplete(() =>
            {
                _buildingMove.SetTargetColor(size: new Vector2(record.buildingSize)); // marks the cells to which the player should move the building
                Post(SysMessageTypes.SMT_MoveCameraOver);
            });
            return;
        }
        _buildingMove.Select(building, record);
    }

    /// <summary>Moves the camera to a building, without showing its buttons.</summary>
    public void GetCameraMoveBuilding(int serverId, Vector2 gridPosi)
    {
        if (_homeCamera.MoveToBuilding(serverId, gridPosi, isHigh: false) != null)
        {
            UnFightDistancent(); // hides the range of another building
            _buildingMove.SetselectGo(FindObject(serverId));
        }
    }

    /// <summary>Moves the camera back if it has moved down to a hero camp.</summary>
    public void UnCheckShader() => _homeCamera.LeaveHeroCamp();

    /// <summary>Moves the camera up while the clouds close.</summary>
    public void SetAnimCamera() => _homeCamera.RiseToClouds();

    /// <summary>Moves the camera back down after <see cref="SetAnimCamera"/>.</summary>
    public void ResetSetAnimCamera() => _homeCamera.DescendFromClouds();

    /// <summary>Returns where the middle of a building of this kind would be if its first cell were <paramref name="pos"/>.</summary>
    public Vector3 GetBuildingPosi(int buildingID, Vector2 pos) =>
        BuildingTable.GetBuildingBaseInfo(buildingID) is { } info ? _buildings.CenterOf(pos, new Vector2(info.Width, info.Height), height: 0) : Vector3.Zero;

    /// <summary>Returns the screen position for the buttons of the selected building, or of a thing that isn't a building, such as the shop.</summary>
    /// <param name="ServerId">Id of the selected building or of the thing.</param>
    /// <param name="direction">True for a position below the building, false for one above it.</param>
    public Vector2 GetPositionUI(int ServerId, bool direction)
    {
        var isOtherThing = ServerId > _lastBuildingId;
        var model = isOtherThing ? FindOtherThing(ServerId) : _buildingMove.GetselectGo(); // the selected building
        var isSmall = model != null && model.Transform.Find(BuildingParts.SmallBuildingMark) != null;
        const int useModel = -1; // with this id, BuildingUIController uses the model that it is given
        var id = isOtherThing || isSmall ? useModel : ServerId;
        var canvas = can;
        return mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
            .GetPositionUI(id, mapObj.Transform, _mapData.GetInteriorGrid(), mainCamera, canvas, model, direction, isOtherThing);
    }

    /// <summary>Returns the screen position for a building's tips, such as a countdown.</summary>
    public Vector2 GetVerticesUI(int ServerId)
    {
        _tips.ClearIfCameraMoved(Transform.Position);
        if (ServerId > _lastBuildingId)
        {
            var otherThing = FindOtherThing(ServerId);
            var tipPoint = otherThing == null || !otherThing.ActiveInHierarchy
                ? null
                : BuildingUIController.GetInstance().FindTipPoint(serverId: -1, otherThing.Transform); // -1: on the object itself
            return tipPoint == null ? TipPlaces.Nowhere : BuildingUIController.GetScreenPosition(tipPoint, mainCamera, can);
        }
        return _tips.oldTipPosDic.TryGetValue(ServerId, out var tipPosition) && !_buildingMove.GetIsMove() // no building is held
            ? tipPosition
            : _tips.Find(ServerId, mapObj == null ? null : mapObj.Transform, mainCamera, can);
    }

    /// <summary>Clears the cached positions of the tips, because something has moved, or the window has another size.</summary>
    public void TipPosDicClera() => _tips.oldTipPosDic.Clear();

    /// <summary>Returns the object of a thing that isn't a building; null if it isn't there.</summary>
    private SceneObject? FindOtherThing(int id)
    {
        if (id != _shopId || moveScopeObj2 == null)
        {
            return null;
        }
        var shop = moveScopeObj2.Transform.Find("TimeLimitShop"); // moveScopeObj2 holds what is hidden while a building is placed or moved
        return shop == null ? null : shop.Owner;
    }
}
