namespace Vantor.Engine;

/// <summary>Overrides the sizes by which a layout treats this element. A negative value overrides nothing.</summary>
public sealed class LayoutElement : Component
{
    [Saved] private Vector2 _min = new(-1, -1);
    [Saved] private Vector2 _preferred = new(-1, -1);
    [Saved] private Vector2 _flexible = new(-1, -1);
    [Saved] private bool _ignoresLayout;

    public Vector2 Min { get => _min; set => _min = value; }

    public Vector2 Preferred { get => _preferred; set => _preferred = value; }

    /// <summary>The share of room left over that the element takes.</summary>
    public Vector2 Flexible { get => _flexible; set => _flexible = value; }

    /// <summary>The layout above leaves this element alone.</summary>
    public bool IgnoresLayout { get => _ignoresLayout; set => _ignoresLayout = value; }
}
