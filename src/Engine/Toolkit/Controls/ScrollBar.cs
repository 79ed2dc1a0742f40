namespace Vantor.Engine;

/// <summary>Shows which part of a long content is seen, and moves it.</summary>
public sealed class ScrollBar : Bar
{
    [Saved] private float _value;
    [Saved] private float _size = 1;

    private float _grip;

    public Listeners<float> Changed { get; } = new();

    /// <summary>0 at the bar's beginning, 1 at its end.</summary>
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

    /// <summary>Follows the content, without telling anybody.</summary>
    internal void Set(float value, float size)
    {
        (value, size) = (Math.Clamp(value, 0, 1), Math.Clamp(size, 0, 1));
        if (value != _value || size != _size)
        {
            (_value, _size) = (value, size);
            Show();
        }
    }

    private protected override void PointAt(float place, bool isPress)
    {
        var start = _value * (1 - _size);
        if (isPress)
        {
            // The handle keeps its place under the finger; a press beside it brings its middle there.
            _grip = place >= start && place <= start + _size ? place - start : _size / 2;
        }
        Value = _size >= 1 ? 0 : (place - _grip) / (1 - _size);
    }

    private protected override void Show() => Place(Handle, _value * (1 - _size), (_value * (1 - _size)) + _size);
}
