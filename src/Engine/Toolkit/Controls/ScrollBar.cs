namespace Vantor.Engine;

public enum BarDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>Shows which part of a long content is seen, and moves it.</summary>
public sealed class ScrollBar : Control
{
    public RectTransform? Handle;
    public BarDirection Direction;

    [Saved] private float _value;
    [Saved] private float _size = 1;

    public Listeners<float> Changed { get; } = new();

    /// <summary>0 at the bar's beginning, 1 at its end.</summary>
    public float Value { get => _value; set => _value = value; }

    /// <summary>The visible fraction of the content.</summary>
    public float Size { get => _size; set => _size = value; }
}
