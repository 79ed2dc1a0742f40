namespace Vantor.UI.World;

/// <summary>The side to which a marker leaves a part of the interface.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}

/// <summary>On a part of the interface that markers must not hide under. Where it stands when it starts counts.</summary>
public sealed class BoundaryComponet : Component
{
    /// <summary>Points on each side that stay free, too.</summary>
    public float _border = 30;

    public LineDir checkDir = LineDir.Vertical;

    private Rect _bounds;

    /// <summary>Edges over which a marker can leave: left, bottom, right and top, without those at the screen's own.</summary>
    public IReadOnlyList<(Vector2 From, Vector2 To)> lines { get; private set; } = [];

    public bool BoundsContains(Vector2 point) => _bounds.Contains(point);

    protected override void Activated() => BoundaryMgr.singleton.AddBoundary(this);

    protected override void Deactivated() => BoundaryMgr.singleton.RemoveBoundary(this);

    protected override void Started()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        ((RectTransform)Transform).GetWorldCorners(corners);
        var camera = UIMgr.instance.GetUICamera();
        var (low, high) = (camera.WorldToScreenPoint(corners[0]), camera.WorldToScreenPoint(corners[2]));
        var (left, bottom, right, top) = (low.X - _border, low.Y - _border, high.X + _border, high.Y + _border);
        _bounds = new Rect(left, bottom, right - left, top - bottom);
        (Vector2 From, Vector2 To)[] edges =
        [
            (new(left, top), new(left, bottom)), (new(left, bottom), new(right, bottom)), (new(right, bottom), new(right, top)), (new(right, top), new(left, top)),
        ];
        lines = Array.FindAll(edges, static edge => IsInside((edge.From + edge.To) / 2 / Screen.Size));
    }

    private static bool IsInside(Vector2 part) => part is { X: > 0.01f and < 0.99f, Y: > 0.01f and < 0.99f };
}
