namespace Vantor.Engine;

/// <summary>Shows which part of a larger content is visible, and scrolls it.</summary>
[ForContent]
public sealed class ScrollBar : Bar
{
    [Saved] private float _value;
    [Saved] private float _size = 1;

    /// <summary>Distance from the start of the handle to the finger, as a fraction of the bar.</summary>
    private float _grabOffset;

    /// <summary>
    /// Raised with the new <see cref="Value"/> when the player moves the bar or code sets the value. Not raised when the bar follows
    /// the content of its <see cref="ScrollView"/>.
    /// </summary>
    public Listeners<float> Changed { get; } = new();

    /// <summary>Scroll position: 0 at the bar's start, 1 at its end.</summary>
    public float Value
    {
        get => _value;
        set
        {
            var former = _value;
            Set(value, _size);
            if (_value != former)
            {
                Changed.Invoke(_value);
            }
        }
    }

    /// <summary>The visible fraction of the content.</summary>
    public float Size { get => _size; set => Set(_value, value); }

    /// <summary>Sets value and size without raising <see cref="Changed"/>.</summary>
    internal void Set(float value, float size)
    {
        (value, size) = (Math.Clamp(value, 0, 1), Math.Clamp(size, 0, 1));
        if (value != _value || size != _size)
        {
            (_value, _size) = (value, size);
            UpdateLook();
        }
    }

    private protected override void OnTrackTouched(float position, bool isPress)
    {
        var start = _value * (1 - _size);
        if (isPress)
        {
            // A pressed handle keeps its place under the finger. A press beside the handle moves its middle there.
            _grabOffset = position >= start && position <= start + _size ? position - start : _size / 2;
        }
        Value = _size >= 1 ? 0 : (position - _grabOffset) / (1 - _size);
    }

    private protected override void UpdateLook() => Place(Handle, _value * (1 - _size), (_value * (1 - _size)) + _size);
}
