namespace Vantor.Engine;

/// <summary>
/// A layer of the interface. A root canvas fills the screen of its camera. A nested canvas only changes the drawing order, and only
/// if <see cref="OverrideSorting"/> is set. Children are drawn over their parent, later siblings over earlier ones.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Distance from the camera to the canvas, in world units.</summary>
    private const float _distance = 100;

    [Saved] private Camera? _camera;
    [Saved] private float _scaleFactor = 1;
    [Saved] private int _sortingOrder;
    [Saved] private bool _overrideSorting;

    private Matrix4x4 _toScreen;

    /// <summary>The transform's version for which <see cref="_toScreen"/> was calculated.</summary>
    private int _toScreenVersion = -1;

    /// <summary>The camera that shows the canvas; null for nested canvases, and in previews without a 3D world.</summary>
    public Camera? Camera
    {
        get => _camera;
        set
        {
            _camera = value;
            Fit();
            Display.MarkChanged();
        }
    }

    /// <summary>Screen points per unit of a root canvas, see <see cref="GetFittingScale"/>.</summary>
    public float ScaleFactor
    {
        get => _scaleFactor;
        set
        {
            _scaleFactor = value;
            Fit();
        }
    }

    /// <summary>Canvases with a higher order are drawn later and touched first.</summary>
    public int SortingOrder
    {
        get => _sortingOrder;
        set
        {
            _sortingOrder = value;
            Display.MarkChanged();
        }
    }

    /// <summary>Whether a nested canvas has a <see cref="SortingOrder"/> of its own.</summary>
    public bool OverrideSorting
    {
        get => _overrideSorting;
        set
        {
            _overrideSorting = value;
            Display.MarkChanged();
        }
    }

    public RectTransform RectTransform => (RectTransform)Transform;

    public bool IsRoot => Transform.Parent == null || FindRoot(Transform.Parent) == null;

    internal static List<Canvas> Active { get; } = [];

    /// <summary>Converts world positions to positions on the screen, in points from the upper left.</summary>
    internal Matrix4x4 ToScreen
    {
        get
        {
            if (_toScreenVersion != Transform.Version)
            {
                var rect = RectTransform.Rect;
                _toScreen = Transform.ToLocal * Matrix4x4.CreateTranslation(-rect.X, -rect.Max.Y, 0) *
                    Matrix4x4.CreateScale(_scaleFactor, -_scaleFactor, 1);
                _toScreenVersion = Transform.Version;
            }
            return _toScreen;
        }
    }

    /// <summary>Returns the root canvas that contains an element, or null.</summary>
    public static Canvas? FindRoot(Transform element)
    {
        Canvas? found = null;
        for (var transform = element; transform != null; transform = transform.Parent)
        {
            if (transform is RectTransform && transform.Owner.TryGetComponent<Canvas>(out var canvas))
            {
                found = canvas;
            }
        }
        return found;
    }

    /// <summary>
    /// Returns the scale factor at which a layout made for <paramref name="reference"/> fits <paramref name="screen"/>: by width
    /// if <paramref name="match"/> is 0, by height if it is 1.
    /// </summary>
    public static float GetFittingScale(Vector2 screen, Vector2 reference, float match) =>
        MathF.Pow(screen.X / reference.X, 1 - match) * MathF.Pow(screen.Y / reference.Y, match);

    /// <summary>Returns the world position on the canvas's plane that is seen at a screen point, counted from the lower left.</summary>
    public Vector3 ScreenToWorld(Vector2 screenPoint) =>
        Transform.TransformPoint(new Vector3(RectTransform.Rect.Min + (screenPoint / _scaleFactor), 0));

    /// <summary>Returns the screen point of a world position, counted from the lower left.</summary>
    public Vector2 WorldToScreen(Vector3 world)
    {
        var local = Transform.InverseTransformPoint(world);
        return (new Vector2(local.X, local.Y) - RectTransform.Rect.Min) * _scaleFactor;
    }

    /// <summary>Fits a root canvas to the screen and to what its camera sees. Does nothing for a nested or inactive canvas.</summary>
    internal void Fit()
    {
        if (!IsActive || !IsRoot)
        {
            return;
        }
        var element = RectTransform;
        var size = Screen.Size / _scaleFactor;
        if (element.SizeDelta != size)
        {
            element.SizeDelta = size;
        }
        if (_camera == null)
        {
            return;
        }
        var cameraTransform = _camera.Transform;
        var visibleHeight = _camera.Orthographic ? _camera.OrthographicSize * 2 : 2 * _distance * MathF.Tan(_camera.FieldOfView * MathF.PI / 360);
        var (position, scale) = (cameraTransform.Position + (cameraTransform.Forward * _distance), visibleHeight / size.Y);
        // A canvas that already fits stays unchanged, because every change makes all its elements calculate their positions again.
        if (Vector3.Distance(element.Position, position) > 1e-4f || MathF.Abs(element.LocalScale.Y - scale) > 1e-6f ||
            MathF.Abs(Quaternion.Dot(element.Rotation, cameraTransform.Rotation)) < 0.9999999f)
        {
            (element.Pivot, element.LocalScale) = (new Vector2(0.5f), new Vector3(scale));
            (element.Rotation, element.Position) = (cameraTransform.Rotation, position);
        }
    }

    private protected override void ActiveChanged()
    {
        Display.MarkChanged();
        if (IsActive)
        {
            Active.Add(this);
            Fit();
            return;
        }
        Active.Remove(this);
    }
}
