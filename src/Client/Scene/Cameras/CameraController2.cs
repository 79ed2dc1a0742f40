namespace Vantor.Game;

/// <summary>
/// A camera above a plane. The player drags the ground within a rectangle and pinches to zoom, or the camera follows an object. After a drag, the
/// camera glides to <see cref="targetPosition"/>.
/// </summary>
public sealed partial class CameraController2 : GestureCamera
{
    /// <summary>Whether the camera glides to its target instead of jumping.</summary>
    public bool _isSmooth = true;

    /// <summary>How strongly the mouse wheel zooms.</summary>
    public float _zoomSpeed = 50;

    /// <summary>
    /// How fast the camera's target approaches a followed object: distance per second, as a multiple of the remaining distance. The camera zooms twice
    /// as fast.
    /// </summary>
    public float _moveSpeed = 10;

    /// <summary>Smallest distance between the camera and the ground at the centre of the screen. All zooms here are such distances.</summary>
    public float _cameraZoomMin = 1000;

    public float _cameraZoomMax = 3000;

    /// <summary>Lowest x and z of the ground that can be at the centre of the screen.</summary>
    public Vector2 _boundaryMin = new(-30);

    /// <summary>Highest x and z of the ground that can be at the centre of the screen.</summary>
    public Vector2 _boundaryMax = new(30);

    /// <summary>Whether the boundaries apply.</summary>
    public bool _isClamp;

    public CameraType _type = CameraType.Drag;

    private static CameraController2? instance;

    private Vector3 _targetPosition;

    /// <summary>Distance from the ground that the camera approaches.</summary>
    private float _targetCameraZoom;

    /// <summary>The current speed: <see cref="_moveSpeed"/>, twice as much during a zoom, or 0 when the followed object has been reached.</summary>
    private float _targetSpeed;
    private Vector3 _lastPos;

    /// <summary>Game time until which the camera glides to a place that the game has set. Until then, the player can't zoom.</summary>
    private double _smoothUntil;

    private SceneObject? _followTarget;

    /// <summary>The position of the followed object, which the camera approaches gradually.</summary>
    private Vector3 _targetPosLerp;

    private Vector3 _lastFollowTargetPos;

    private bool _isDraging;
    private Vector3 _dragStartCamPos;
    private bool _isPinching;

    /// <summary>The point of the ground that was between the fingers when the pinch began.</summary>
    private Vector3 _pinchStartIntersectionCenterPos;
    private Vector3 _pinchCenterCurrent;
    // The values with Lerp approach the others gradually.
    private Vector3 _pinchCenterCurrentLerp;
    private float _pinchDistanceStart;
    private float _pinchDistanceCurrent;
    private float _pinchDistanceCurrentLerp;

    /// <summary>The camera's distance from the ground when the pinch began.</summary>
    private float _pinchStartCameraZoom;
    private bool _isScrolling;

    public Vector3 targetPosition
    {
        get => _targetPosition;
        set => _targetPosition = ClampToBoundaies(value);
    }

    /// <summary>The wanted distance from the ground. Unless the camera follows an object, it moves there at once.</summary>
    public float targetCameraZoom
    {
        get => _targetCameraZoom;
        set
        {
            _targetCameraZoom = value;
            if (!isLock)
            {
                var position = GroundAt(Middle) - (Forward * value);
                targetPosition = position;
                cam.Transform.Position = position;
            }
        }
    }

    public float curCameraZoom => Vector3.Distance(cam.Transform.Position, GroundAt(Middle));

    /// <summary>The point of the ground at the centre of the screen.</summary>
    public Vector3 curLookTarget => cam.Transform.Position + (Forward * curCameraZoom);

    /// <summary>Whether the camera follows an object, so that the player can only zoom.</summary>
    public bool isLock => _type == CameraType.Follow;

    private static Vector3 Middle => new(Screen.Size / 2, 0);

    private Vector3 Forward => cam.Transform.Forward;

    /// <summary>Whether the camera glides to a place that the game has set.</summary>
    private bool IsEnterSmooth => Time.Now < _smoothUntil;

    /// <summary>Creates the controller and removes an earlier one, because there can only be one.</summary>
    public static CameraController2 Create(SceneObject obj, Camera camera)
    {
        if (instance != null)
        {
            instance.Free();
        }
        instance = obj.AddComponent<CameraController2>();
        instance.InitCamera(camera);
        return instance;
    }

    public void Free() => Destroy(this);

    public void InitCamera(Camera camera)
    {
        cam = camera;
        ResetCamera();
    }

    public void ResetCamera()
    {
        InitParam(
            zoomSpeed: 50, moveSpeed: 10, zoomMin: 2000, zoomMax: 2300, boundaryMin: new Vector2(-500), boundaryMax: new Vector2(500),
            CameraType.Drag, isSmooth: true, isClamp: false);
        OnPinchStop();
        targetPosition = _lastPos = cam.Transform.Position;
        _targetCameraZoom = curCameraZoom;
        lookTarget = curLookTarget;
    }

    public void InitParam(
        float zoomSpeed, float moveSpeed, float zoomMin, float zoomMax, Vector2 boundaryMin, Vector2 boundaryMax, CameraType type, bool isSmooth, bool isClamp)
    {
        _zoomSpeed = zoomSpeed;
        _moveSpeed = moveSpeed;
        _targetSpeed = moveSpeed;
        _cameraZoomMin = zoomMin;
        _cameraZoomMax = zoomMax;
        _boundaryMin = boundaryMin;
        _boundaryMax = boundaryMax;
        _type = type;
        _isSmooth = isSmooth;
        _isClamp = isClamp;
        inputController.canDrag = type == CameraType.Drag;
        Tween.KillAll(cam.Transform);
    }

    /// <summary>Returns how far the ground moves when it is dragged from one point of the screen to another.</summary>
    public Vector3 GetDragVector(Vector3 dragStartPos, Vector3 dragCurPos) => GroundAt(dragCurPos) - GroundAt(dragStartPos);

    /// <summary>Returns the nearest camera position for which the centre of the screen is within the boundaries.</summary>
    public Vector3 ClampToBoundaies(Vector3 pos)
    {
        if (!_isClamp)
        {
            return pos;
        }
        var back = Forward * ClampZoom(-pos.Y / Forward.Y);
        return new Vector3(
            Math.Clamp(pos.X, _boundaryMin.X - back.X, _boundaryMax.X - back.X),
            pos.Y,
            Math.Clamp(pos.Z, _boundaryMin.Y - back.Z, _boundaryMax.Y - back.Z));
    }

    protected override void RegistEvent()
    {
        base.RegistEvent();
        inputController.onDragStart += OnDragStart;
        inputController.onDragUpdate += OnDragUpdate;
        inputController.onDragEnd += OnDragEnd;
    }

    protected override void UnRegistEvent()
    {
        base.UnRegistEvent();
        inputController.onDragStart -= OnDragStart;
        inputController.onDragUpdate -= OnDragUpdate;
        inputController.onDragEnd -= OnDragEnd;
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Destroy(_notes == null ? null : _notes.Owner); // the text that ShowNotes displays for developers
    }

    protected override void LateFrame()
    {
        const float minSquaredMove = 30; // in screen points
        // A known weakness: the camera only zooms while the middle between the fingers moves, so a pinch around a fixed point does nothing.
        var isMiddleMoving = Vector3.DistanceSquared(_pinchCenterCurrentLerp, _pinchCenterCurrent) > minSquaredMove;
        if (_isPinching && isMiddleMoving)
        {
            ZoomAroundFingers();
        }
        if (_followTarget != null && !IsEnterSmooth && !_isPinching && !_isScrolling)
        {
            Follow(_followTarget.Transform.Position);
        }
        MoveToTarget();
        PostCameraChanges();
        if (_isDebug)
        {
            ShowNotes();
        }
    }

    protected override void OnPinchStart(Vector3 pinchCenter, float pinchDistance)
    {
        _isPinching = true;
        _pinchStartCameraZoom = curCameraZoom;
        _pinchStartIntersectionCenterPos = GroundAt(pinchCenter);
        _pinchCenterCurrent = _pinchCenterCurrentLerp = pinchCenter;
        _pinchDistanceStart = _pinchDistanceCurrent = _pinchDistanceCurrentLerp = pinchDistance;
        targetPosition = cam.Transform.Position;
    }

    protected override void OnPinchUpdate(Vector3 pinchCenter, float pinchDistance, float pinchStartDistance)
    {
        if (IsEnterSmooth)
        {
            return;
        }
        _pinchCenterCurrent = pinchCenter;
        _pinchDistanceCurrent = pinchDistance;
        var isNearer = pinchDistance > pinchStartDistance;
        var distance = MathF.Round(curCameraZoom);
        if (isNearer ? distance <= _cameraZoomMin : distance >= _cameraZoomMax)
        {
            NotifyLimit(isNearer);
        }
    }

    protected override void OnPinchStop() => _isPinching = false;

    /// <summary>Zooms with the mouse wheel. When zooming in, the camera moves towards the pointer.</summary>
    protected override void OnMouseScroll(Vector3 pos, float scrollDelta)
    {
        if (IsEnterSmooth)
        {
            return;
        }
        var distance = curCameraZoom;
        var wantedDistance = ClampZoom(distance * MathF.Pow(0.95f, _zoomSpeed * scrollDelta));
        targetCameraZoom = wantedDistance;
        if (!isLock)
        {
            targetPosition += GetDragVector(Middle, pos) * ((distance - wantedDistance) / distance);
        }
        _isScrolling = true;
        var isNearer = scrollDelta > 0;
        if (isNearer ? _cameraZoomMin >= MathF.Round(distance) - 1 : _cameraZoomMax <= MathF.Round(distance) + 1)
        {
            NotifyLimit(isNearer);
        }
    }

    protected override void OnMouseScrollStop() => _isScrolling = false;

    private void OnDragStart(Vector3 point)
    {
        _isDraging = true;
        targetPosition = _dragStartCamPos = cam.Transform.Position;
    }

    private void OnDragEnd(Vector3 point) => _isDraging = false;

    /// <param name="offset">
    /// Makes up for the distance that the finger moved before the drag was recognized. It grows from 0 to this distance, so that the ground doesn't jump.
    /// </param>
    private void OnDragUpdate(Vector3 start, Vector3 point, Vector3 offset) => targetPosition = _dragStartCamPos - GetDragVector(start, point + offset);

    /// <summary>Zooms so that the pinched point of the ground stays between the fingers.</summary>
    private void ZoomAroundFingers()
    {
        if (showLog)
        {
            Log.Info("camera  isPinch");
        }
        var fraction = _isSmooth ? Math.Clamp(_moveSpeed * Time.Delta, 0, 1) : 1;
        _pinchCenterCurrentLerp = Vector3.Lerp(_pinchCenterCurrentLerp, _pinchCenterCurrent, fraction);
        _pinchDistanceCurrentLerp = float.Lerp(_pinchDistanceCurrentLerp, _pinchDistanceCurrent, fraction);
        targetCameraZoom = ClampZoom(_pinchStartCameraZoom * _pinchDistanceStart / MathF.Max(_pinchDistanceCurrentLerp, 0.0001f));
        if (!isLock)
        {
            targetPosition = cam.Transform.Position - (GroundAt(_pinchCenterCurrentLerp) - _pinchStartIntersectionCenterPos);
        }
    }

    private void Follow(Vector3 position)
    {
        var hasArrived = position == _lastFollowTargetPos && Vector3.DistanceSquared(cam.Transform.Position, _targetPosition) <= 1;
        _targetSpeed = hasArrived ? 0 : float.Lerp(_targetSpeed, _moveSpeed, Time.Delta);
        _targetPosLerp = Vector3.Lerp(_targetPosLerp, position, Math.Clamp(_targetSpeed * Time.Delta, 0, 1));
        targetPosition = _targetPosLerp - (Forward * ClampZoom(_targetCameraZoom));
        _lastFollowTargetPos = position;
    }

    private void MoveToTarget()
    {
        if (!_isSmooth)
        {
            cam.Transform.Position = _targetPosition;
            return;
        }
        if (showLog)
        {
            Log.Warning($"[UpdatePos]  curCamPos :{cam.Transform.Position},  targetPos : {_targetPosition},  deltaTime:{Time.Delta},  speed :{_targetSpeed}");
        }
        if (IsEnterSmooth)
        {
            _targetSpeed = _moveSpeed;
            _targetPosLerp = _targetPosition;
        }
        var isZooming = _isPinching || _isScrolling;
        if (isZooming)
        {
            _targetSpeed = 2 * _moveSpeed;
        }
        // Divided by _moveSpeed, so that this setting doesn't change how the camera glides after a drag. If the camera follows an object, its path is
        // smoothed twice: Follow moves the target gradually, and the camera approaches the target gradually.
        var fraction = _targetSpeed * Time.Delta / (isZooming ? 1 : _moveSpeed);
        cam.Transform.Position = Vector3.Lerp(cam.Transform.Position, _targetPosition, Math.Clamp(fraction, 0, 1));
    }

    private void PostCameraChanges()
    {
        var position = cam.Transform.Position;
        if (position.Y != _lastPos.Y)
        {
            Post(SysMessageTypes.SMT_WorldMap_CameraDistanceChanged);
        }
        if (position != _lastPos)
        {
            Post(SysMessageTypes.SMT_WorldMap_CameraPositionChanged);
        }
        _lastPos = position;
    }

    private float ClampZoom(float distance) => Math.Clamp(distance, _cameraZoomMin, _cameraZoomMax);
}
