namespace Vantor.Engine;

/// <summary>What this element asks of the layout around it, in place of what its content asks. A negative value leaves it at that.</summary>
public sealed class LayoutElement : LayoutPart
{
    [Saved] private Vector2 _min = new(-1, -1);
    [Saved] private Vector2 _preferred = new(-1, -1);
    [Saved] private Vector2 _flexible = new(-1, -1);
    [Saved] private bool _ignoresLayout;
    [Saved] private bool _standsAtEnd;

    public Vector2 Min { get => _min; set => Set(ref _min, value); }

    public Vector2 Preferred { get => _preferred; set => Set(ref _preferred, value); }

    /// <summary>The share of room left over that the element takes.</summary>
    public Vector2 Flexible { get => _flexible; set => Set(ref _flexible, value); }

    /// <summary>In a row or column, room that nobody takes stays before this element instead of after the last.</summary>
    public bool StandsAtEnd { get => _standsAtEnd; set => Set(ref _standsAtEnd, value); }

    /// <summary>The layout above leaves this element alone.</summary>
    public bool IgnoresLayout { get => _ignoresLayout; set => Set(ref _ignoresLayout, value); }
}
