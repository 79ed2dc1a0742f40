namespace Vantor.Game;

/// <summary>
/// A camera above a plane. The player drags the ground within a rectangle, or the camera follows an object. Only a sample scene uses this camera yet.
/// </summary>
public sealed partial class CameraController2 : GestureCamera
{
    /// <summary>Whether the camera moves to its target gradually instead of jumping.</summary>
    public bool _isSmooth = true;

    /// <summary>How strongly <see cref="OnMouseScroll"/> zooms. No effect at present, because the mouse wheel counts as a pinch.</summary>
    public float _zoomSpeed = 50;

    /// <summary>How fast the camera zooms, and how fast <see cref="targetPosition"/> follows an object; higher is faster.</summary>
    public float _moveSpeed = 10;

    /// <summary>Smallest distance between the camera and the ground in the middle of the screen. All zooms here are such distances.</summary>
    public float _cameraZoomMin = 1000;

    /// <summary>Largest distance between the camera and the ground in the middle of the screen.</summary>
    public float _cameraZoomMax = 3000;

    /// <summary>Lowest x and z of the ground that can be in the middle of the screen.</summary>
    public Vector2 _boundaryMin = new(-30);

    /// <summary>Highest x and z of the ground that can be in the middle of the screen.</summary>
    public Vector2 _boundaryMax = new(30);

    /// <summary>Whether the boundaries apply.</summary>
    public bool _isClamp;

    public CameraType _type = CameraType.Drag;

    private static CameraController2? instance;

    private Vector3 _targetPosition;

    /// <summary>The wanted distance between the camera and the ground.</summary>
    private float _targetCameraZoom;

    /// <summary>The present speed; usually <see cref="_moveSpeed"/>.</summary>
    private float _targetSpeed;

    /// <summary>The camera's position in the last frame.</summary>
    private Vector3 _lastPos;

    /// <summary>Time until which the game moves the camera, after SetCameraPos. Until then, the player can't zoom.</summary>
    private double _movedByGameUntil;

    private SceneObject? _followTarget;
    private Vector3 _lastFollowTargetPos;

    /// <summary>A point that approaches the followed object gradually. The camera follows this point.</summary>
    private Vector3 _targetPosLerp;

    /// <summary>The position that the camera approaches.</summary>
    public Vector3 targetPosition
    {
        get => _targetPosition;
        set => _targetPosition = ClampToBoundaies(value);
    }

    /// <summary>The wanted distance from the ground. Setting it moves the camera at once, unless the camera follows an object.</summary>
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

    /// <summary>Present distance between the camera and the ground in the middle of the screen.</summary>
    public float curCameraZoom => Vector3.Distance(cam.Transform.Position, GroundAt(Middle));

    /// <summary>The point of the ground in the middle of the screen.</summary>
    public Vector3 curLookTarget => cam.Transform.Position + (Forward * curCameraZoom);

    /// <summary>Whether the camera follows an object, so that the player can only zoom.</summary>
    public bool isLock => _type == CameraType.Follow;

    private static Vector3 Middle => new(Screen.Size / 2, 0);

    private Vector3 Forward => cam.Transform.Forward;

    private bool IsMovedByGame => Time.Now < _movedByGameUntil;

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

    /// <summary>Removes the controller, but not the camera.</summary>
    public void Free() => Destroy(this);

    public void InitCamera(Camera camera)
    {
        cam = camera;
        ResetCamera();
    }

    /// <summary>Restores the settings that the camera has after <see cref="Create"/>. The camera stays where it is.</summary>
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

    /// <summary>Returns the nearest camera position for which the middle of the screen is within the boundaries.</summary>
    public Vector3 ClampToBoundaies(Vector3 pos)
    {
        if (!_isClamp)
        {
            return pos;
        }
        var toGround = Forward * ClampZoom(-pos.Y / Forward.Y);
        return new Vector3(
            Math.Clamp(pos.X, _boundaryMin.X - toGround.X, _boundaryMax.X - toGround.X),
            pos.Y,
            Math.Clamp(pos.Z, _boundaryMin.Y - toGround.Z, _boundaryMax.Y - toGround.Z));
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Destroy(_debugText == null ? null : _debugText.Owner);
    }

    protected override void LateFrame()
    {
        if (_isPinching)
        {
            ZoomAroundFingers();
        }
        if (_followTarget != null && !IsMovedByGame && !IsZooming)
        {
            Follow(_followTarget.Transform.Position);
        }
        MoveToTarget();
        PostCameraChanges();
        if (_isDebug)
        {
            ShowDebugText();
        }
    }

    /// <summary>Moves the camera's target towards the followed object.</summary>
    private void Follow(Vector3 position)
    {
        var hasArrived = position == _lastFollowTargetPos && Vector3.DistanceSquared(cam.Transform.Position, _targetPosition) <= 1;
        _targetSpeed = hasArrived ? 0 : float.Lerp(_targetSpeed, _moveSpeed, Time.Delta); // speeds up gradually
        _targetPosLerp = Vector3.Lerp(_targetPosLerp, position, Math.Clamp(_targetSpeed * Time.Delta, 0, 1));
        targetPosition = _targetPosLerp - (Forward * ClampZoom(_targetCameraZoom));
        _lastFollowTargetPos = position;
    }

    /// <summary>Moves the camera a part of the way to its target.</summary>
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
        if (IsMovedByGame)
        {
            _targetSpeed = _moveSpeed;
            _targetPosLerp = _targetPosition; // a known weakness: Follow expects the point at which the camera looks, not the camera's position
        }
        if (IsZooming)
        {
            _targetSpeed = 2 * _moveSpeed;
        }
        var fraction = _targetSpeed * Time.Delta;
        if (!IsZooming)
        {
            fraction /= _moveSpeed; // without a zoom, the camera always moves slowly, whatever _moveSpeed is
        }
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
