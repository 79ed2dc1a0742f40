namespace Vantor.UI.World;

/// <summary>The side to which a marker leaves a part of the interface.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}

/// <summary>On a part of the interface that markers must not hide under, wherever it stands just now.</summary>
public sealed class BoundaryComponet : Component
{
    /// <summary>Points on each side that stay free, too: enough for a marker with its arrow.</summary>
    public float _border = 80;

    public LineDir checkDir = LineDir.Vertical;

    private Rect _bounds;
    private (Vector2 From, Vector2 To)[] _lines = [];

    /// <summary>Edges over which a marker can leave: left, bottom, right and top, without those at the screen's own.</summary>
    public (Vector2 From, Vector2 To)[] lines
    {
        get
        {
            Measure();
            return _lines;
        }
    }

    public bool BoundsContains(Vector2 point)
    {
        Measure();
        return _bounds.Contains(point);
    }

    protected override void Activated() => BoundaryMgr.singleton.AddBoundary(this);

    protected override void Deactivated() => BoundaryMgr.singleton.RemoveBoundary(this);

    private void Measure()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((RectTransform)Transform).GetWorldCorners(corners);
        var camera = UIMgr.instance.GetUICamera();
        var (low, high) = (camera.WorldToScreenPoint(corners[0]), camera.WorldToScreenPoint(corners[2]));
        var (left, bottom, right, top) = (low.X - _border, low.Y - _border, high.X + _border, high.Y + _border);
        var bounds = new Rect(left, bottom, right - left, top - bottom);
        if (bounds == _bounds)
        {
            return;
        }
        _bounds = bounds;
        (Vector2 From, Vector2 To)[] edges =
        [
            (new(left, top), new(left, bottom)), (new(left, bottom), new(right, bottom)), (new(right, bottom), new(right, top)), (new(right, top), new(left, top)),
        ];
        _lines = Array.FindAll(edges, static edge => IsInside((edge.From + edge.To) / 2 / Screen.Size));
    }

    private static bool IsInside(Vector2 part) => part is { X: > 0.01f and < 0.99f, Y: > 0.01f and < 0.99f };
}
