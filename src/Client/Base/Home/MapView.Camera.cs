using Vantor.Controller.Scene;
using Vantor.Game.Building;

namespace Vantor.Game.Map;

/// <content>Brings buildings into view, and tells where on the screen they are.</content>
public sealed partial class MapView
{
    private const int _flagBuilding = 7;
    private const float _flightSeconds = 0.5f;

    /// <summary>From higher up, a building that one is led to would be too small.</summary>
    private const float _nearby = 84;

    /// <summary>The way on the ground by which the middle of the picture shifts when the camera sinks by one.</summary>
    private const float _shift = 0.7071f;

    /// <summary>Things that aren't buildings have ids above this.</summary>
    private const int _special = 10000;
    private const int _shop = 10001;

    private readonly TipPlaces _tips = new();

    /// <summary>The camera has come down to a flag, and must go back.</summary>
    private bool isBuildingFlag;

    /// <summary>Moves the camera to a building and chooses it.</summary>
    /// <param name="gridPosi">How many cells beside it the camera looks.</param>
    /// <param name="buildingUp">Lifts the building instead, for a guided move.</param>
    /// <param name="showBuildingList">The list of what can be built may come back afterwards.</param>
    public void GetCameraToBuilding(int serverId, Vector2 gridPosi, bool buildingUp, bool showBuildingList)
    {
        if (!showBuildingList)
        {
            _buildingMove.SetisShowList(false);
        }
        if (FlyTo(serverId, gridPosi, buildingUp) is not { } flight || flight.Building == null)
        {
            return;
        }
        var (cell, building, way) = flight;
        if (buildingUp)
        {
            _buildingMove.buildingErrorMove(cell, true);
            way.OnComplete(() =>
            {
                _buildingMove.SetTargetColor(new Vector2(cell.buildingSize));
                SysMessageMgr.GetInstance().PostMessage(SysMessageTypes.SMT_MoveCameraOver, 0, null);
            });
            return;
        }
        _buildingMove.Choose(building, cell);
    }

    /// <summary>Only moves the camera.</summary>
    public void GetCameraMoveBuilding(int serverId, Vector2 gridPosi)
    {
        if (FlyTo(serverId, gridPosi, false) is { } flight)
        {
            UnFightDistancent();
            _buildingMove.SetoldGameobj(flight.Building);
        }
    }

    /// <summary>Nothing is chosen any more: from a flag, the camera goes back to where it was.</summary>
    public void UnCheckShader()
    {
        if (isBuildingFlag && !_buildingMove.GetGuideBool())
        {
            isBuildingFlag = false;
            MoveCamera(HomePlace, _flightSeconds);
        }
    }

    /// <summary>The camera rises while the clouds close.</summary>
    public void SetAnimCamera()
    {
        if (SceneController.Live == this)
        {
            saveCamera = false;
            cameraMoveClass.SetCameraHeight(Transform.Position);
            MoveCamera(Transform.Position + _fromWorldMap, 0.3f);
        }
    }

    /// <summary>It comes back.</summary>
    public void ResetSetAnimCamera()
    {
        if (SceneController.Live == this)
        {
            saveCamera = true;
            MoveCamera(HomePlace, 0.3f);
        }
    }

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
        return _tips.Known.TryGetValue(ServerId, out var known) && !_buildingMove.GetIsMove()
            ? known
            : _tips.Find(ServerId, mapObj == null ? null : mapObj.Transform, mainCamera, can);
    }

    public bool ContainTipPosDic(int serverId) => _tips.Known.ContainsKey(serverId);

    public Vector2 showTipPosDic(int serverId) => _tips.Known.GetValueOrDefault(serverId);

    public void AddTipPosDic(int serverId, Vector2 pos) => _tips.Known[serverId] = pos;

    /// <summary>Something has moved: the next question is answered anew.</summary>
    public void TipPosDicClera() => _tips.Known.Clear();

    private SceneObject? FindSpecial(int id) =>
        id == _shop && moveScopeObj2 != null && moveScopeObj2.Transform.Find("TimeLimitShop") is var shop && shop != null ? shop.Owner : null;

    private Tween MoveCamera(Vector3 place, float seconds)
    {
        _cameraTween?.Kill();
        return _cameraTween = Transform.TweenPosition(place, seconds).OnComplete(cameraMoveClass.cameraSetLen);
    }

    private (MapGridData Cell, SceneObject? Building, Tween Way)? FlyTo(int serverId, Vector2 offset, bool isHigh)
    {
        if (SceneController.Live != this)
        {
            return null;
        }
        DownMoveBuilding();
        var sight = mainCamera.ScreenToRay(Screen.Size / 2);
        if (_mapData.FindBuilding(serverId) is not { } cell || !sight.Meets(new Plane(Vector3.UnitY, 0), out var distance))
        {
            return null;
        }
        if (cell.SeverID == -1 && _mapData.GetCreateBuildInfo().SeverID == serverId)
        {
            cell = _mapData.GetCreateBuildInfo();
        }
        var from = Transform.Position;
        var rise = isHigh ? 90 - from.Y : MathF.Min(_nearby - from.Y, 0);
        if (cell.buildingID == _flagBuilding)
        {
            isBuildingFlag = true;
            cameraMoveClass.SetCameraHeight(Transform.Position);
            rise = -MathF.Max(from.Y - 60, 0);
        }
        var target = new Vector3(cell.posX + offset.X, 0, cell.posY + offset.Y) * _cell;
        var way = target - (sight.At(distance) with { Y = 0 }) + new Vector3(-_shift * rise, rise, -_shift * rise);
        return (cell, FindObject(serverId), MoveCamera(from + way, _flightSeconds));
    }
}
