using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>Brings buildings into view, and tells where on the screen they are.</content>
public sealed partial class MapView
{
    /// <summary>Things that aren't buildings have ids above this.</summary>
    private const int _special = 10000;
    private const int _shop = 10001;

    private readonly TipPlaces _tips = new();

    /// <summary>Moves the camera to a building and chooses it.</summary>
    /// <param name="gridPosi">How many cells beside it the camera looks.</param>
    /// <param name="buildingUp">Lifts the building instead, for a guided move.</param>
    /// <param name="showBuildingList">The list of what can be built may come back afterwards.</param>
    public void GetCameraToBuilding(int serverId, Vector2 gridPosi, bool buildingUp, bool showBuildingList)
    {
        _buildingMove.SetisShowList(showBuildingList);
        var flight = _homeCamera.FlyTo(serverId, gridPosi, buildingUp); // puts down what is in hand
        _buildingMove.SetisShowList(true);
        if (flight is not var (cell, way) || FindObject(serverId) is var building && building == null)
        {
            return;
        }
        if (buildingUp)
        {
            _buildingMove.buildingErrorMove(cell, true);
            way.OnComplete(() =>
            {
                _buildingMove.SetTargetColor(new Vector2(cell.buildingSize));
                Post(SysMessageTypes.SMT_MoveCameraOver);
            });
            return;
        }
        _buildingMove.Choose(building, cell);
    }

    /// <summary>Only moves the camera.</summary>
    public void GetCameraMoveBuilding(int serverId, Vector2 gridPosi)
    {
        if (_homeCamera.FlyTo(serverId, gridPosi, false) != null)
        {
            UnFightDistancent();
            _buildingMove.SetselectGo(FindObject(serverId));
        }
    }

    public void UnCheckShader() => _homeCamera.LeaveFlag();

    public void SetAnimCamera() => _homeCamera.Rise();

    public void ResetSetAnimCamera() => _homeCamera.ComeBack();

    /// <summary>The middle of a building of this kind, if it stood on this cell.</summary>
    public Vector3 GetBuildingPosi(int buildingID, Vector2 pos) =>
        Table.GetBuildingBaseInfo(buildingID) is { } info ? _buildings.CenterOf(pos, new Vector2(info.Width, info.Height), 0) : Vector3.Zero;

    /// <summary>Where the buttons of a building go.</summary>
    /// <param name="direction">Below it, else above.</param>
    public Vector2 GetPositionUI(int ServerId, bool direction)
    {
        var isSpecial = ServerId > _special;
        var thing = isSpecial ? FindSpecial(ServerId) : _buildingMove.GetselectGo();
        var isSmall = thing != null && thing.Transform.Find(BuildingParts.OnOther) != null;
        return mapObj == null ? Vector2.Zero : BuildingUIController.GetInstance()
            .GetPositionUI(isSpecial || isSmall ? -1 : ServerId, mapObj.Transform, _mapData.GetInteriorGrid(), mainCamera, can, thing, direction, isSpecial);
    }

    /// <summary>Where timers and tips of a building go. While the camera rests, they do.</summary>
    public Vector2 GetVerticesUI(int ServerId)
    {
        _tips.LookFrom(Transform.Position);
        if (ServerId > _special)
        {
            var thing = FindSpecial(ServerId);
            var own = thing == null || !thing.ActiveInHierarchy ? null : BuildingUIController.GetInstance().FindBar(-1, thing.Transform, _mapData.GetInteriorGrid(), 0);
            return own == null ? TipPlaces.Nowhere : BuildingUIController.PlaceOf(own, mainCamera, can);
        }
        return _tips.oldTipPosDic.TryGetValue(ServerId, out var known) && !_buildingMove.GetIsMove()
            ? known
            : _tips.Find(ServerId, mapObj == null ? null : mapObj.Transform, mainCamera, can);
    }

    /// <summary>Something has moved: the next question is answered anew.</summary>
    public void TipPosDicClera() => _tips.oldTipPosDic.Clear();

    private SceneObject? FindSpecial(int id) =>
        id == _shop && moveScopeObj2 != null && moveScopeObj2.Transform.Find("TimeLimitShop") is var shop && shop != null ? shop.Owner : null;
}
