using Vantor.Game.Building;
using Vantor.Sys.Building;

namespace Vantor.Game.Map;

/// <summary>Leads the camera over the player's base: to where he left it, to a building, and up to the world map.</summary>
internal sealed class HomeCamera(MapView view, BuildingMove hand)
{
    private const float _flightSeconds = 0.5f;
    private const float _riseSeconds = 0.3f;
    private const float _arrivalSeconds = 0.6f;

    /// <summary>From higher up, a building that one is led to would be too small.</summary>
    private const float _nearby = 84;

    /// <summary>Over a flag it comes down to this, and over a building that is to be moved it rises to the other.</summary>
    private const float _overFlag = 60;
    private const float _overMove = 90;

    /// <summary>The way on the ground by which the middle of the picture shifts when the camera sinks by one.</summary>
    private const float _shift = 0.7071f;

    private static readonly Vector3 _gaze = new(45, 45, 0);

    /// <summary>From the height at which the camera comes back from the world map.</summary>
    private static readonly Vector3 _fromWorldMap = new(-80, 100, -80);

    private Tween? _flight;

    /// <summary>It has come down to a flag, and must go back.</summary>
    private bool isBuildingFlag;

    /// <summary>The player looks at his base from here. On its way up to the world map he doesn't.</summary>
    private bool saveCamera = true;

    /// <summary>It comes down when the base opens next.</summary>
    public bool exitWorldMap { private get; set; }

    private static CameraMove Camera => CameraMove.GetInstance();

    /// <summary>From where the player looked at his base last.</summary>
    private static Vector3 HomePlace => Camera.GetCameraPosi();

    public void Begin()
    {
        saveCamera = true;
        isBuildingFlag = false;
        Camera.setCameraPosition(HomePlace + (exitWorldMap ? _fromWorldMap : Vector3.Zero), _gaze);
        exitWorldMap = false;
        ShowHome();
    }

    /// <param name="isKept">The player finds it here next time.</param>
    public void End(bool isKept)
    {
        if (isKept && saveCamera)
        {
            Keep();
        }
        _flight?.Kill();
    }

    /// <summary>The player finds it here next time, unless the game is moving it, or has put it here.</summary>
    public void Keep()
    {
        if (_flight is not { IsOver: false } && Camera.IsMoved)
        {
            Camera.SetCameraHeight(view.Transform.Position);
        }
    }

    /// <summary>The game moves it: this isn't from where the player looks at his base.</summary>
    public void Lead()
    {
        Keep();
        Camera.IsMoved = false;
    }

    /// <summary>At once.</summary>
    public void GoHome() => Camera.setCameraPosition(HomePlace, _gaze);

    public void ShowHome()
    {
        _flight?.Kill();
        Camera.IsMoved = false;
        _flight = view.Transform.TweenPosition(HomePlace, _arrivalSeconds).OnComplete(() =>
        {
            if (SceneController.Live == view)
            {
                Camera.cameraSetLen();
                view.OnHomeShown();
            }
        });
    }

    /// <summary>Rises while the clouds close.</summary>
    public void Rise()
    {
        if (SceneController.Live == view)
        {
            saveCamera = false;
            Keep();
            Fly(view.Transform.Position + _fromWorldMap, _riseSeconds);
        }
    }

    public void ComeBack()
    {
        if (SceneController.Live == view)
        {
            saveCamera = true;
            Fly(HomePlace, _riseSeconds);
        }
    }

    /// <summary>Nothing is chosen any more: from a flag it goes back to where it was.</summary>
    public void LeaveFlag()
    {
        if (isBuildingFlag && !hand.GetGuideBool())
        {
            isBuildingFlag = false;
            Fly(HomePlace, _flightSeconds);
        }
    }

    /// <param name="offset">Cells beside the building.</param>
    /// <param name="isHigh">From where one sees where the building can go.</param>
    public (MapGridData Cell, Tween Way)? FlyTo(int serverId, Vector2 offset, bool isHigh)
    {
        if (SceneController.Live != view)
        {
            return null;
        }
        view.DownMoveBuilding();
        var data = MapData.GetInstance();
        var sight = Camera.GetMainCamera().ScreenToRay(Screen.Size / 2);
        var cell = data.interiorGrid.RecordOf(serverId) ?? data.GetCreateBuildInfo();
        if (cell.SeverID != serverId || !sight.Meets(new Plane(Vector3.UnitY, 0), out var distance))
        {
            return null;
        }
        Lead();
        var from = view.Transform.Position;
        var rise = isHigh ? MathF.Max(_overMove - from.Y, 0) : MathF.Min(_nearby - from.Y, 0);
        if (cell.buildingID == Construction.HeroCamp)
        {
            isBuildingFlag = true;
            rise = -MathF.Max(from.Y - _overFlag, 0);
        }
        var target = new Vector3(cell.posX + offset.X, 0, cell.posY + offset.Y) * BaseGrid.CellSize;
        var aim = HiddenPartOf(serverId, from.Y + rise) * _shift;
        var way = target - (sight.At(distance) with { Y = 0 }) + new Vector3(aim - (_shift * rise), rise, aim - (_shift * rise));
        return (cell, Fly(from + way, _flightSeconds));
    }

    /// <summary>How much of a roof the upper edge of the picture would hide if its building's plot were in the middle.</summary>
    /// <param name="height">From which the camera looks.</param>
    private float HiddenPartOf(int serverId, float height)
    {
        const float seen = 0.25f;
        var building = StandingBuilding.Find(view.Panel!.Transform, serverId);
        var model = building == null ? null : building.Transform.Find(BuildingParts.Model);
        return model == null ? 0 : MathF.Max(0, BuildingUIController.LastBarIn(model).Position.Y - model.Position.Y - (seen * height));
    }

    private Tween Fly(Vector3 place, float seconds)
    {
        _flight?.Kill();
        return _flight = view.Transform.TweenPosition(place, seconds).OnComplete(Camera.cameraSetLen);
    }
}
