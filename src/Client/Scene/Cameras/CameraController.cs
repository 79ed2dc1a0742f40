using Vantor.Game.WorldMap;

namespace Vantor.Game;

/// <summary>
/// The camera of the world map. The camera follows <see cref="targetAiming"/> smoothly. A greater <see cref="zoom"/> shows more of the map.
/// </summary>
public sealed class CameraController : GestureCamera
{
    /// <summary>The zoom that the camera approaches when the player returns to the island.</summary>
    private const float _leavingZoom = 750;

    /// <summary>Seconds in which the camera glides when the player enters or leaves the map.</summary>
    private const float _glideSeconds = 0.5f;

    /// <summary>How fast the camera reaches the wanted zoom.</summary>
    private const float zoomLerpSpeed = 10;

    /// <summary>How strongly <see cref="OnMouseScroll"/> zooms. No effect at present, because the mouse wheel counts as a pinch.</summary>
    private const float zoomScrollSpeed = 10;

    /// <summary>About the number of frames in which the camera reaches its target. Despite the name, a greater value makes it slower.</summary>
    private const float moveSpeed = 20;

    /// <summary>Offset on the z axis from the target to the point in the middle of the screen.</summary>
    private const float forwardOffset = -80;

    private static readonly Color _sky = new(0.4392157f, 0.6627451f, 0.8117648f);

    private static CameraController? instance;

    /// <summary>The value that <see cref="zoom"/> approaches.</summary>
    private float zoomWanted = 100;

    // InitParam replaces these values with the distances of the map.
    private float zoomMin = 10;
    private float zoomMax = 500;

    private bool _isPinching;

    /// <summary>Distance between the two fingers of a pinch, as a fraction of the screen; 0 for none.</summary>
    private float _pinchDistanceCurrent;

    /// <summary>Time until which the camera glides, because the player has entered or is leaving the map.</summary>
    private double _glideUntil;

    /// <summary>Distance from the camera to the point in the middle of the screen.</summary>
    public float zoom { get; private set; } = 100;

    /// <summary>The point of the ground to which the camera has to move.</summary>
    public Transform targetAiming { get; private set; } = null!;

    /// <summary>A point near the middle of the screen, on its way to <see cref="targetAiming"/>. The camera moves with this point.</summary>
    public Transform target { get; private set; } = null!;

    /// <summary>Whether the camera stays where it is, even if <see cref="targetAiming"/> moves.</summary>
    public bool freeze { get; set; }

    /// <summary>Velocity of <see cref="target"/>, so that it speeds up and slows down gradually.</summary>
    public Vector3 smoothVelocity { get; set; }

    /// <summary>Whether the camera moves three times as fast, because a unit's menu is open.</summary>
    public bool isMovingFaster { get; set; }

    /// <summary>The point in the middle of the screen.</summary>
    public Vector3 curLookTarget => cam.Transform.Position + (cam.Transform.Forward * zoom);

    /// <summary>Whether the camera glides, because the player has entered or is leaving the map.</summary>
    private bool IsGliding => Time.Now < _glideUntil;

    /// <summary>Creates the controller and removes an earlier one, because there can only be one.</summary>
    public static CameraController Create(SceneObject obj, Camera camera)
    {
        if (instance != null)
        {
            instance.Free();
        }
        instance = obj.AddComponent<CameraController>();
        instance.InitCamera(camera);
        return instance;
    }

    /// <summary>Removes the controller, but not the camera.</summary>
    public void Free()
    {
        Destroy(target.Owner);
        Destroy(targetAiming.Owner);
        Destroy(this);
    }

    public void InitCamera(Camera camera)
    {
        cam = camera;
        ResetCamera();
    }

    /// <summary>Moves the target to the origin of the world, and restores the usual zoom.</summary>
    public void ResetCamera()
    {
        InitForMap(default);
        lookTarget = curLookTarget; // nothing reads lookTarget yet
        freeze = false;
    }

    /// <summary>Sets the camera's target and zoom. The camera starts at half the zoom, and then moves away from the ground.</summary>
    public void InitParam(Vector3 targetPos, float zoom, float zoomMin, float zoomMax)
    {
        this.zoom = zoom / 2;
        zoomWanted = zoom;
        this.zoomMin = zoomMin;
        this.zoomMax = zoomMax;
        target.Position = targetAiming.Position = targetPos;
        smoothVelocity = default; // the player may have left while the camera was moving
        OnPinchStop();
    }

    /// <summary>Moves the camera to a place at once, with the angle and zoom of the world map.</summary>
    public void InitCameraTransform(Vector3 pos)
    {
        cam.BackgroundColor = _sky;
        cam.Transform.EulerAngles = new Vector3(45, 0, 0);
        InitForMap(pos);
        UpdateCamera();
    }

    private void InitForMap(Vector3 position)
    {
        var map = WorldMapCameraImpl.GetInstance();
        InitParam(position, map.startDistance, map.minDistance, map.maxDistance);
    }

    /// <summary>Sets the point to which the camera moves gradually.</summary>
    public void SetFollowTarget(Vector3 targetPos) => targetAiming.Position = targetPos;

    /// <summary>Sets whether this controller moves the camera. If true, the camera first glides away from the ground.</summary>
    public void EnableCamera(bool isEnable)
    {
        Enabled = isEnable;
        if (isEnable)
        {
            FadeIn();
        }
    }

    /// <summary>Lets the camera glide away from the ground when the player enters the map. <see cref="InitParam"/> must have set the distances.</summary>
    public void FadeIn()
    {
        // A temporary position, so that UpdateCamera notices a movement and posts it.
        cam.Transform.Position = targetAiming.Position - (cam.Transform.Forward * (zoom / 2));
        BeginGlide();
    }

    /// <summary>Lets the camera glide towards the ground when the player returns to the island.</summary>
    public void FadeOut()
    {
        zoomWanted = _leavingZoom;
        BeginGlide();
    }

    protected override void Created()
    {
        base.Created();
        target = new SceneObject("target", new Transform(), Transform).Transform;
        targetAiming = new SceneObject("targetAiming", new Transform(), Transform).Transform;
    }

    protected override void Frame()
    {
        if (!freeze)
        {
            var velocity = smoothVelocity;
            target.Position = Approach.Smoothly(target.Position, targetAiming.Position, ref velocity, moveSpeed * Time.Delta / (isMovingFaster ? 3 : 1), Time.Delta);
            smoothVelocity = velocity;
        }
        var fraction = zoomLerpSpeed * Time.Delta * (IsGliding ? 0.5f : 1);
        zoom = float.Lerp(zoom, zoomWanted, Math.Clamp(fraction, 0, 1));
        if (MathF.Abs(zoom - zoomWanted) < 0.1f)
        {
            zoom = zoomWanted;
        }
    }

    protected override void LateFrame() => UpdateCamera();

    protected override void OnPinchStart(Vector3 pinchCenter, float pinchDistance)
    {
        _isPinching = true;
        _pinchDistanceCurrent = pinchDistance;
    }

    protected override void OnPinchUpdate(Vector3 pinchCenter, float pinchDistance, float pinchStartDistance)
    {
        if (IsGliding || !_isPinching)
        {
            return;
        }
        var change = pinchDistance - _pinchDistanceCurrent;
        _pinchDistanceCurrent = pinchDistance;
        SetWantedZoom(zoomWanted * (1 - change));
    }

    protected override void OnPinchStop()
    {
        _isPinching = false;
        _pinchDistanceCurrent = 0;
    }

    protected override void OnMouseScroll(Vector3 pos, float scrollDelta)
    {
        if (!IsGliding)
        {
            SetWantedZoom(zoom * MathF.Pow(0.95f, zoomScrollSpeed * scrollDelta));
        }
    }

    private void SetWantedZoom(float value)
    {
        zoomWanted = Math.Clamp(value, zoomMin, zoomMax);
        if (zoomWanted <= zoomMin || zoomWanted >= zoomMax)
        {
            NotifyLimit(isNearest: zoomWanted <= zoomMin);
        }
    }

    private void BeginGlide()
    {
        if (!IsGliding)
        {
            _glideUntil = Time.Now + _glideSeconds;
        }
    }

    /// <summary>Places the camera above <see cref="target"/>, at the distance <see cref="zoom"/>.</summary>
    private void UpdateCamera()
    {
        var transform = cam.Transform;
        var last = transform.Position;
        transform.Position = target.Position + new Vector3(0, 0, forwardOffset) - (transform.Forward * zoom);
        if (Vector3.DistanceSquared(last, transform.Position) > 1)
        {
            Post(SysMessageTypes.SMT_WorldMap_CameraPositionChanged);
        }
    }
}
