namespace Vantor.Game.WorldMap;

/// <summary>Controls the main camera while a world map is shown: the player drags and zooms the map, or the camera follows a unit.</summary>
public sealed partial class WorldMapCameraImpl : Sys_Singleton<WorldMapCameraImpl>
{
    /// <summary>Distance from the camera to the ground when the player enters the <see cref="MainMap"/>.</summary>
    private const float _startDistance = 1750;

    /// <summary>Distance from the camera to the ground when the player enters any other map.</summary>
    private const float _startDistanceOnOtherMaps = 2000;

    /// <summary>Vertical field of view in degrees while a map is shown. The island and battles use <see cref="_defaultFieldOfView"/>.</summary>
    private const float _mapFieldOfView = 30;
    private const float _defaultFieldOfView = 20;

    /// <summary>The least and the greatest distance at which the camera draws something. The whole map lies between them.</summary>
    private static readonly (float Near, float Far) _clippingPlanes = (100, 15000);

    private CameraController? _cameraCtrl;
    private MapBase? _map;
    private (float Near, float Far) _previousClippingPlanes;
    /// <summary>The point of the map that was at the centre of the screen when the drag began.</summary>
    private Vector3 _centerAtDragStart;

    /// <summary>Least distance from the camera to the point of the map at the centre of the screen.</summary>
    public float minDistance { get; set; } = 1500;

    /// <summary>Greatest distance from the camera to the point of the map at the centre of the screen.</summary>
    public float maxDistance { get; set; } = 2300;

    /// <summary>Distance from the camera to the ground when the player enters the map.</summary>
    public float startDistance => _map == null || _map is MainMap ? _startDistance : _startDistanceOnOtherMaps;

    /// <summary>The area, in x and z, in which the centre of the screen stays.</summary>
    public Rect cameraViewRange { get; private set; }

    /// <summary>Moves the camera smoothly, and recognises gestures. Created on first access.</summary>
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

    /// <summary>The point of the map at the centre of the screen.</summary>
    public Vector3 currentTargetPosition => cameraCtrl.curLookTarget;

    /// <summary>The vector by which the camera still has to move.</summary>
    public Vector3 remainingWay => cameraCtrl.targetAiming.Position - cameraCtrl.target.Position;

    /// <summary>Takes over the main camera. Shows the player's island or, if it isn't on this map, the centre of the map.</summary>
    public void Enter(MapBase map)
    {
        _map = map;
        var control = cameraCtrl;
        var camera = cameraCtrl.cam;
        _previousClippingPlanes = (camera.Near, camera.Far);
        camera.FieldOfView = _mapFieldOfView;
        camera.Near = _clippingPlanes.Near;
        camera.Far = _clippingPlanes.Far;
        camera.Transform.EulerAngles = new Vector3(45, 0, 0); // looks down at the sea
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
        camera.FieldOfView = _defaultFieldOfView;
        camera.Near = _previousClippingPlanes.Near;
        camera.Far = _previousClippingPlanes.Far;
        control.EnableCamera(false);
        control.inputController.onClick -= OnClicked;
        control.inputController.onDragStart -= OnDragStart;
        control.inputController.onDragUpdate -= OnDragUpdate;
        control.inputController.onPinchStart -= OnPinchStart;
        _map = null;
    }

    /// <summary>Stops the camera, or releases it again. A released camera shows its destination at once.</summary>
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

    /// <summary>Moves the camera smoothly to a point.</summary>
    public void SetFollowTarget(Vector3 point)
    {
        SetupCameraRange();
        cameraCtrl.SetFollowTarget(WorldPosInMapRange(point) ? point : GetNearestPointInRange(point));
    }

    private bool WorldPosInMapRange(Vector3 point) => cameraViewRange.Contains(new Vector2(point.X, point.Z));

    /// <summary>Returns where the line from the centre of the map to a point leaves <see cref="cameraViewRange"/>.</summary>
    private Vector3 GetNearestPointInRange(Vector3 point) =>
        MathKit.LineRectIntersection(cameraViewRange.Center, new Vector2(point.X, point.Z), cameraViewRange, out var edge, out _) ? new Vector3(edge.X, 0, edge.Y) : point;

    /// <summary>Calculates <see cref="cameraViewRange"/> for the camera's current distance.</summary>
    private void SetupCameraRange()
    {
        if (_map == null)
        {
            return;
        }
        var plane = _map.logic.homeLayerLogic.centerPos; // a point at the height of the islands
        _map.logic.GetPointOnLayerByViewPort(default, plane, out var corner);
        _map.logic.GetPointOnLayerByViewPort(new Vector2(0.5f), plane, out var middle);
        var mapRange = _map.data.range;
        var halfView = new Vector2(middle.X - corner.X, middle.Z - corner.Z);
        cameraViewRange = new Rect(mapRange.X + halfView.X, mapRange.Y + halfView.Y, mapRange.Width - (2 * halfView.X), mapRange.Height - (2 * halfView.Y));
    }

    private void OnPinchStart(Vector3 middle, float distance) => _map!.UnlockCameraLookAtTarget();

    private void OnDragStart(Vector3 finger)
    {
        _map!.UnlockCameraLookAtTarget();
        SetupCameraRange();
        _centerAtDragStart = cameraCtrl.target.Position;
    }

    /// <summary>Moves the camera so that the dragged point of the ground stays below the finger.</summary>
    /// <param name="start">The finger's position when the drag was recognised.</param>
    /// <param name="offset">The finger's movement before the drag was recognised. It is added gradually, so that the map doesn't jump.</param>
    private void OnDragUpdate(Vector3 start, Vector3 finger, Vector3 offset)
    {
        var point = _centerAtDragStart - (GroundAt(finger + offset) - GroundAt(start));
        point.X = Math.Clamp(point.X, cameraViewRange.X, cameraViewRange.Max.X);
        point.Z = Math.Clamp(point.Z, cameraViewRange.Y, cameraViewRange.Max.Y);
        cameraCtrl.target.Position = cameraCtrl.targetAiming.Position = point;
    }

    private Ray GetRay(Vector3 screen) => cameraCtrl.cam.ScreenToRay(new Vector2(screen.X, screen.Y));

    private Vector3 GroundAt(Vector3 screen) => GestureCamera.GetIntersectionPoint(GetRay(screen));
}
