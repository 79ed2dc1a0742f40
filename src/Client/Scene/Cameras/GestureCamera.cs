namespace Vantor.Game;

/// <summary>Base class for cameras above a plane that are controlled by gestures. Also reports which objects are tapped.</summary>
public abstract partial class GestureCamera : Component
{
    private const float _longPressSeconds = 0.3f;

    private static readonly Plane _ground = new(Vector3.UnitY, 0);

    /// <summary>
    /// Raised when an object is tapped. The second argument is false at the end of each tap, and true when a quick second tap begins.
    /// </summary>
    public event Action<SceneObject, bool>? onPick;

    /// <summary>Raised when a finger has been held on an object for a while.</summary>
    public event Action<SceneObject>? onLongPick;

    /// <summary>Raised when the finger is lifted from an object after a long press.</summary>
    public event Action<SceneObject>? onLongPickUp;

    /// <summary>Called when the player has zoomed out as far as possible, and repeatedly while they keep zooming.</summary>
    public Action? onZoomMax { get; set; }

    /// <summary>Called when the player has zoomed in as far as possible, and repeatedly while they keep zooming.</summary>
    public Action? onZoomMin { get; set; }

    /// <summary>Whether these cameras write to the log.</summary>
    public static bool showLog { get; set; }

    /// <summary>The point that the game last made the camera look at. Not used yet.</summary>
    public Vector3 lookTarget { get; protected set; }

    public Camera cam { get; protected set; } = null!;

    public InputControllor inputController { get; private set; } = null!;

    /// <summary>Returns the point where a ray meets the ground. If the ray is parallel to the ground, returns its origin.</summary>
    public static Vector3 GetIntersectionPoint(Ray ray)
    {
        if (!ray.Meets(_ground, out var distance) && showLog)
        {
            Log.Error("计算相机和参考平面交点 失败"); // "The ray doesn't meet the ground."
        }
        return ray.At(distance);
    }

    /// <summary>Returns the point of the ground at a position on the screen.</summary>
    protected Vector3 GroundAt(Vector3 screen) => GetIntersectionPoint(cam.ScreenToRay(new Vector2(screen.X, screen.Y)));

    protected override void Created()
    {
        cam = Camera.Main!;
        inputController = Owner.GetOrAddComponent<InputControllor>();
    }

    protected override void Activated() => RegistEvent();

    protected override void Deactivated() => UnRegistEvent();

    protected virtual void RegistEvent()
    {
        inputController.longPressThreshold = _longPressSeconds;
        inputController.onClick += OnInputClick;
        inputController.onLongPress += OnLongPress;
        inputController.onLongPressUp += OnLongPressUp;
        inputController.onPinchStart += OnPinchStart;
        inputController.onPinchUpdate += OnPinchUpdate;
        inputController.onPinchStop += OnPinchStop;
        inputController.onScrollMouse += OnMouseScroll;
        inputController.onScrollMouseStop += OnMouseScrollStop;
    }

    protected virtual void UnRegistEvent()
    {
        inputController.onClick -= OnInputClick;
        inputController.onLongPress -= OnLongPress;
        inputController.onLongPressUp -= OnLongPressUp;
        inputController.onPinchStart -= OnPinchStart;
        inputController.onPinchUpdate -= OnPinchUpdate;
        inputController.onPinchStop -= OnPinchStop;
        inputController.onScrollMouse -= OnMouseScroll;
        inputController.onScrollMouseStop -= OnMouseScrollStop;
    }

    protected override void Destroyed() => Destroy(inputController);

    // Positions are in screen points. Distances between fingers are fractions of the screen.
    protected abstract void OnPinchStart(Vector3 pinchCenter, float pinchDistance);

    protected abstract void OnPinchUpdate(Vector3 pinchCenter, float pinchDistance, float pinchStartDistance);

    protected abstract void OnPinchStop();

    protected abstract void OnMouseScroll(Vector3 pos, float scrollDelta);

    protected virtual void OnMouseScrollStop()
    {
    }

    /// <summary>Reports that the player has zoomed in or out as far as possible.</summary>
    protected void NotifyLimit(bool isNearest)
    {
        if (isNearest)
        {
            onZoomMin?.Invoke();
        }
        else
        {
            onZoomMax?.Invoke();
        }
    }

    private void OnInputClick(Vector3 point, bool isDouble) => Pick(point, picked => onPick?.Invoke(picked, isDouble));

    private void OnLongPress(Vector3 point) => Pick(point, onLongPick);

    private void OnLongPressUp(Vector3 point) => Pick(point, onLongPickUp);

    private void Pick(Vector3 screen, Action<SceneObject>? onPicked)
    {
        if (Picking.Raycast(cam.ScreenToRay(new Vector2(screen.X, screen.Y)), out var hit))
        {
            onPicked?.Invoke(hit.Collider.Owner);
        }
    }
}
