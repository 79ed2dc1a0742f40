namespace Vantor.Engine;

public enum ScrollEdge
{
    /// <summary>The content can be drawn a little past its end and springs back.</summary>
    Elastic,
    Clamped,
    Unlimited,
}

/// <summary>A window onto a content larger than itself, moved by finger, wheel, scroll bars or code.</summary>
public sealed class ScrollView : Component
{
    public RectTransform? Content;

    /// <summary>The window; the element itself when none is set.</summary>
    public RectTransform? Viewport;
    public ScrollBar? HorizontalBar;
    public ScrollBar? VerticalBar;
    public bool Horizontal = true;
    public bool Vertical = true;
    public ScrollEdge Edge;

    /// <summary>The content goes on moving when the finger leaves.</summary>
    public bool Inertia = true;

    /// <summary>Told at every movement, with <see cref="NormalizedPosition"/>.</summary>
    public Listeners<Vector2> Moved { get; } = new();

    /// <summary>0, 0 shows the lower left end of the content, 1, 1 the upper right one.</summary>
    public Vector2 NormalizedPosition { get; set; }

    /// <summary>In canvas units a second.</summary>
    public Vector2 Velocity { get; set; }

    public RectTransform RectTransform => (RectTransform)Transform;
}
