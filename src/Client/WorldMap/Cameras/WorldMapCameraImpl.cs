namespace Vantor.Game.WorldMap;

/// <summary>
/// The camera over the world map. It follows a point that stays on the map; fingers drag the map below it. Exists once, and
/// takes the main camera while a map is shown.
/// </summary>
public sealed partial class WorldMapCameraImpl : Sys_Singleton<WorldMapCameraImpl>
{
    private const float _startDistance = 1750;

    /// <summary>Maps for a fight show both sides at once.</summary>
    private const float _startAtFight = 2000;
    private const float _mapAngle = 30;
    private const float _otherAngle = 20;

    /// <summary>From where to where the camera sees: nothing stands higher, and the sea lies far below.</summary>
    private static readonly (float Near, float Far) _sight = (100, 15000);

    private CameraController? _cameraCtrl;
    private MapBase? _map;
    private (float Near, float Far) _sightElsewhere;
    private Vector3 _dragged;

    public float minDistance { get; set; } = 1500;

    public float maxDistance { get; set; } = 2300;

    public float startDistance => _map == null || _map is MainMap ? _startDistance : _startAtFight;

    /// <summary>Where the middle of the picture can be, x and z: half a picture from the edge of the map.</summary>
    public Rect cameraViewRange { get; private set; }

    public CameraController cameraCtrl
    {
        get
        {
            if (_cameraCtrl == null)
            {
                _cameraCtrl = CameraController.Create(WorldMapSystem.Instance.Owner, Camera.Main!);
                _cameraCtrl.EnableCamera(false);
            }
            return _cameraCtrl;
        }
    }

    public float currentCameraDistance => cameraCtrl.zoom;

    /// <summary>The point in the middle of the picture.</summary>
    public Vector3 currentTargetPosition => cameraCtrl.curLookTarget;

    /// <summary>How far the picture still glides.</summary>
    public Vector3 wayToGlide => cameraCtrl.targetAiming.Position - cameraCtrl.target.Position;

    /// <summary>Begins above the player's home, or above the middle of a map on which he has none.</summary>
    public void Enter(MapBase map)
    {
        _map = map;
        var control = cameraCtrl;
        var camera = cameraCtrl.cam;
        _sightElsewhere = (camera.Near, camera.Far);
        camera.FieldOfView = _mapAngle;
        camera.Near = _sight.Near;
        camera.Far = _sight.Far;
        camera.Transform.EulerAngles = new Vector3(45, 0, 0);
        var middle = map.data.range.Center;
        var home = map.data.homeLayerData.GetUnitData(EUnitType.Home, PlayerSys.OwnId);
        control.InitParam(home?.worldPos ?? new Vector3(middle.X, 0, middle.Y), startDistance, minDistance, maxDistance);
        control.EnableCamera(true);
        control.inputController.onClick += OnClicked;
        control.inputController.onDragStart += OnDragStart;
        control.inputController.onDragUpdate += OnDragUpdate;
        control.inputController.onPinchStart += OnPinchStart;
    }

    public void Exit()
    {
        var control = cameraCtrl;
        var camera = cameraCtrl.cam;
        camera.FieldOfView = _otherAngle;
        camera.Near = _sightElsewhere.Near;
        camera.Far = _sightElsewhere.Far;
        control.EnableCamera(false);
        control.inputController.onClick -= OnClicked;
        control.inputController.onDragStart -= OnDragStart;
        control.inputController.onDragUpdate -= OnDragUpdate;
        control.inputController.onPinchStart -= OnPinchStart;
        _map = null;
    }

    /// <summary>The picture stays while the player's home jumps, and then is where it was to go.</summary>
    public void SetCameraFreeze(bool freeze)
    {
        cameraCtrl.freeze = freeze;
        if (freeze)
        {
            cameraCtrl.smoothVelocity = default;
        }
        else
        {
            cameraCtrl.target.Position = cameraCtrl.targetAiming.Position;
        }
    }

    /// <summary>Glides to a point. From one too near the edge it keeps some way towards the middle.</summary>
    public void SetFollowTarget(Vector3 point)
    {
        SetupCameraRange();
        cameraCtrl.SetFollowTarget(WorldPosInMapRange(point) ? point : GetNearestPointInRange(point));
    }

    /// <summary>The picture stops where it is, and follows nobody.</summary>
    public void Rest()
    {
        _map!.UnlockCameraLookAtTarget();
        cameraCtrl.targetAiming.Position = cameraCtrl.target.Position;
        cameraCtrl.smoothVelocity = default;
    }

    private bool WorldPosInMapRange(Vector3 point) => cameraViewRange.Contains(new Vector2(point.X, point.Z));

    /// <summary>Where the way from the middle of the map leaves the range.</summary>
    private Vector3 GetNearestPointInRange(Vector3 point) =>
        MathKit.LineRectIntersection(cameraViewRange.Center, new Vector2(point.X, point.Z), cameraViewRange, out var edge, out _) ? new Vector3(edge.X, 0, edge.Y) : point;

    private void SetupCameraRange()
    {
        if (_map == null)
        {
            return;
        }
        var plane = _map.logic.homeLayerLogic.centerPos;
        _map.logic.GetPointOnLayerByViewPort(default, plane, out var corner);
        _map.logic.GetPointOnLayerByViewPort(new Vector2(0.5f), plane, out var middle);
        var map = _map.data.range;
        var half = new Vector2(middle.X - corner.X, middle.Z - corner.Z);
        cameraViewRange = new Rect(map.X + half.X, map.Y + half.Y, map.Width - (2 * half.X), map.Height - (2 * half.Y));
    }

    private void OnPinchStart(Vector3 middle, float distance) => _map!.UnlockCameraLookAtTarget();

    private void OnDragStart(Vector3 finger)
    {
        _map!.UnlockCameraLookAtTarget();
        SetupCameraRange();
        _dragged = cameraCtrl.target.Position;
    }

    /// <summary>The ground stays below the finger.</summary>
    private void OnDragUpdate(Vector3 start, Vector3 finger, Vector3 offset)
    {
        var point = _dragged - (GroundAt(finger + offset) - GroundAt(start));
        point.X = Math.Clamp(point.X, cameraViewRange.X, cameraViewRange.Max.X);
        point.Z = Math.Clamp(point.Z, cameraViewRange.Y, cameraViewRange.Max.Y);
        cameraCtrl.target.Position = cameraCtrl.targetAiming.Position = point;
    }

    private Ray GetRay(Vector3 screen) => cameraCtrl.cam.ScreenToRay(new Vector2(screen.X, screen.Y));

    private Vector3 GroundAt(Vector3 screen) => GestureCamera.GetIntersectionPoint(GetRay(screen));
}
