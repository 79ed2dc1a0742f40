namespace Vantor.Engine;

/// <summary>The sizes that an element asks of the layout around it. Negative values stand for the size of its content.</summary>
public sealed class LayoutElement : LayoutPart
{
    [Saved] private Vector2 _min = new(-1, -1);
    [Saved] private Vector2 _preferred = new(-1, -1);
    [Saved] private Vector2 _flexible = new(-1, -1);
    [Saved] private bool _ignoresLayout;
    [Saved] private bool _standsAtEnd;

    /// <summary>Smallest size of the element; negative for the smallest size of its content.</summary>
    public Vector2 Min { get => _min; set => Set(ref _min, value); }

    /// <summary>Size of the element if there is enough space; negative for the size of its content.</summary>
    public Vector2 Preferred { get => _preferred; set => Set(ref _preferred, value); }

    /// <summary>Share of the remaining space that the element takes. If it is negative, the content of the element decides.</summary>
    public Vector2 Flexible { get => _flexible; set => Set(ref _flexible, value); }

    /// <summary>Whether unused space in a row or column goes before this element, so that it stands at the end.</summary>
    public bool StandsAtEnd { get => _standsAtEnd; set => Set(ref _standsAtEnd, value); }

    /// <summary>Whether the layout around the element leaves it alone.</summary>
    public bool IgnoresLayout { get => _ignoresLayout; set => Set(ref _ignoresLayout, value); }
}
