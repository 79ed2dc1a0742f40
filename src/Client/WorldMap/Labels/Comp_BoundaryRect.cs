namespace Vantor.UI.World;

/// <summary>
/// The area of the screen that a part of the interface currently covers. Markers, such as the arrow to the player's island, are moved out of this area.
/// </summary>
/// <param name="border">Width of the border that is also kept free on each side, in screen points.</param>
/// <param name="checkDir">The axis along which markers are moved.</param>
public sealed class Comp_BoundaryRect(RectTransform uiElement, float border, LineDir checkDir = LineDir.Vertical)
{
    private Rect _bounds;
    private BoundaryLine[] _lines = [];

    /// <summary>The axis along which markers are moved.</summary>
    public LineDir checkDir { get; } = checkDir;

    /// <summary>The edges of the area in the order left, bottom, right, top, without those at the edge of the screen.</summary>
    public BoundaryLine[] lines
    {
        get
        {
            InitScreenBounds();
            return _lines;
        }
    }

    public bool BoundsContains(Vector2 point)
    {
        if (uiElement == null)
        {
            return false; // the panel with this element was closed
        }
        InitScreenBounds();
        return _bounds.Contains(point);
    }

    /// <summary>Updates the area if the element has moved or changed its size.</summary>
    private void InitScreenBounds()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        uiElement.GetWorldCorners(corners);
        var camera = UIMgr.instance.GetUICamera();
        var (low, high) = (camera.WorldToScreenPoint(corners[0]), camera.WorldToScreenPoint(corners[2]));
        var (left, bottom, right, top) = (low.X - border, low.Y - border, high.X + border, high.Y + border);
        var bounds = new Rect(left, bottom, right - left, top - bottom);
        if (bounds == _bounds)
        {
            return;
        }
        _bounds = bounds;
        BoundaryLine[] edges =
        [
            new(new(left, top), new(left, bottom), LineDir.Vertical), new(new(left, bottom), new(right, bottom), LineDir.Horizontal),
            new(new(right, bottom), new(right, top), LineDir.Vertical), new(new(right, top), new(left, top), LineDir.Horizontal),
        ];
        _lines = Array.FindAll(edges, static edge => IsAwayFromEdge(edge.center / Screen.Size));
    }

    /// <summary>Whether a point isn't at the edge of the screen. Its coordinates are from 0 to 1.</summary>
    private static bool IsAwayFromEdge(Vector2 viewport) => viewport is { X: > 0.01f and < 0.99f, Y: > 0.01f and < 0.99f };
}
