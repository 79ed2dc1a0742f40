namespace Vantor.Engine;

/// <summary>A bar on which the player sets a value by pressing or dragging.</summary>
[ForContent]
public class Slider : Bar
{
    [Saved] private RectTransform? _fill;
    [Saved] private float _min;
    [Saved] private float _max = 1;
    [Saved] private bool _wholeNumbers;
    [Saved] private float _value;

    /// <summary>Optional element that fills the bar from its start to the value.</summary>
    public RectTransform? Fill
    {
        get => _fill;
        set
        {
            _fill = value;
            UpdateLook();
        }
    }

    public float Min
    {
        get => _min;
        set
        {
            _min = value;
            Value = _value;
            UpdateLook();
        }
    }

    public float Max
    {
        get => _max;
        set
        {
            _max = value;
            Value = _value;
            UpdateLook();
        }
    }

    public bool WholeNumbers { get => _wholeNumbers; set => _wholeNumbers = value; }

    /// <summary>Raised with the new value after every change by the player or by code, except by <see cref="SetQuietly"/>.</summary>
    public Listeners<float> Changed { get; } = new();

    public float Value
    {
        get => _value;
        set
        {
            var former = _value;
            SetQuietly(value);
            if (_value != former)
            {
                Changed.Invoke(_value);
            }
        }
    }

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetQuietly(float value)
    {
        _value = Math.Clamp(_wholeNumbers ? MathF.Round(value) : value, _min, Math.Max(_min, _max));
        UpdateLook();
    }

    private protected override void OnTrackTouched(float position, bool isPress) => Value = _min + ((_max - _min) * Math.Clamp(position, 0, 1));

    private protected override void UpdateLook()
    {
        var position = _max > _min ? (_value - _min) / (_max - _min) : 0;
        Place(_fill, 0, position);
        Place(Handle, position, position);
    }
}
