using Vantor.Game.WorldMap;

namespace Vantor.Game;

/// <summary>
/// Keeps the main camera over the world map, at a distance from a point that follows <see cref="targetAiming"/>. Two fingers
/// change the distance; whoever moves the map moves the aim.
/// </summary>
public sealed class CameraController : GestureCamera
{
    private const float _leavingDistance = 750;
    private const float _enterSeconds = 0.5f;
    private const float zoomLerpSpeed = 10;
    private const float zoomScrollSpeed = 10;
    private const float moveSpeed = 20;

    /// <summary>The middle of the picture lies this far behind the target.</summary>
    private const float forwardOffset = -80;

    private static readonly Color _sky = new(0.4392157f, 0.6627451f, 0.8117648f);

    private static CameraController? instance;

    private float zoomWanted = 100;
    private float zoomMin = 10;
    private float zoomMax = 500;
    private bool _isPinching;
    private float _pinchDistanceCurrent;

    /// <summary>The way in or out is shown until then; no finger changes the distance.</summary>
    private double _smoothUntil;

    /// <summary>How far the camera is from what it shows.</summary>
    public float zoom { get; private set; } = 100;

    /// <summary>What the camera shows.</summary>
    public Transform target { get; private set; } = null!;

    /// <summary>Where the picture is to go.</summary>
    public Transform targetAiming { get; private set; } = null!;

    /// <summary>The picture stays, whatever the aim does.</summary>
    public bool freeze { get; set; }

    public Vector3 smoothVelocity { get; set; }

    /// <summary>A menu waits where the picture will come to rest: it takes a third of the time.</summary>
    public bool isHurried { get; set; }

    public Vector3 curLookTarget => cam.Transform.Position + (cam.Transform.Forward * zoom);

    private bool IsEnterSmooth => Time.Now < _smoothUntil;

    /// <summary>There is one at a time: an earlier one ends.</summary>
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

    public void ResetCamera()
    {
        Begin(default);
        lookTarget = curLookTarget;
        freeze = false;
    }

    /// <summary>The camera comes from half the distance.</summary>
    public void InitParam(Vector3 targetPos, float zoom, float zoomMin, float zoomMax)
    {
        this.zoom = zoom / 2;
        zoomWanted = zoom;
        this.zoomMin = zoomMin;
        this.zoomMax = zoomMax;
        target.Position = targetAiming.Position = targetPos;
        smoothVelocity = default; // the player may have left in the middle of a long way
        OnPinchStop();
    }

    /// <summary>Looks at a place at once, by the world map's own distances.</summary>
    public void InitCameraTransform(Vector3 pos)
    {
        cam.BackgroundColor = _sky;
        cam.Transform.EulerAngles = new Vector3(45, 0, 0);
        Begin(pos);
        UpdateCamera();
    }

    private void Begin(Vector3 place)
    {
        var map = WorldMapCameraImpl.GetInstance();
        InitParam(place, map.startDistance, map.minDistance, map.maxDistance);
    }

    public void SetFollowTarget(Vector3 targetPos) => targetAiming.Position = targetPos;

    public void EnableCamera(bool isEnable)
    {
        Enabled = isEnable;
        if (isEnable)
        {
            FadeIn();
        }
    }

    public void FadeIn()
    {
        cam.Transform.Position = targetAiming.Position - (cam.Transform.Forward * (zoom / 2));
        BeginSmooth();
    }

    /// <summary>Comes near, on the way home.</summary>
    public void FadeOut()
    {
        zoomWanted = _leavingDistance;
        BeginSmooth();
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
            target.Position = Approach.Smoothly(target.Position, targetAiming.Position, ref velocity, moveSpeed * Time.Delta / (isHurried ? 3 : 1), Time.Delta);
            smoothVelocity = velocity;
        }
        var part = zoomLerpSpeed * Time.Delta * (IsEnterSmooth ? 0.5f : 1);
        zoom = float.Lerp(zoom, zoomWanted, Math.Clamp(part, 0, 1));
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
        if (IsEnterSmooth || !_isPinching)
        {
            return;
        }
        var change = pinchDistance - _pinchDistanceCurrent;
        _pinchDistanceCurrent = pinchDistance;
        Zoom(zoomWanted * (1 - change)); // the camera itself is still on its way
    }

    protected override void OnPinchStop()
    {
        _isPinching = false;
        _pinchDistanceCurrent = 0;
    }

    protected override void OnMouseScroll(Vector3 pos, float scrollDelta)
    {
        if (!IsEnterSmooth)
        {
            Zoom(zoom * MathF.Pow(0.95f, zoomScrollSpeed * scrollDelta));
        }
    }

    private void Zoom(float wanted)
    {
        zoomWanted = Math.Clamp(wanted, zoomMin, zoomMax);
        if (zoomWanted <= zoomMin || zoomWanted >= zoomMax)
        {
            TellLimit(zoomWanted <= zoomMin);
        }
    }

    private void BeginSmooth()
    {
        if (!IsEnterSmooth)
        {
            _smoothUntil = Time.Now + _enterSeconds;
        }
    }

    private void UpdateCamera()
    {
        var place = cam.Transform;
        var last = place.Position;
        place.Position = target.Position + new Vector3(0, 0, forwardOffset) - (place.Forward * zoom);
        if (Vector3.DistanceSquared(last, place.Position) > 1)
        {
            Post(SysMessageTypes.SMT_WorldMap_CameraPositionChanged);
        }
    }
}
