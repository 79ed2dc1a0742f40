namespace Vantor.Engine;

/// <summary>A value chosen by dragging a handle along a bar.</summary>
public class Slider : Control
{
    public RectTransform? Fill;
    public RectTransform? Handle;
    public float Min;
    public float Max = 1;

    /// <summary>Only whole values.</summary>
    public bool WholeNumbers;

    [Saved] private float _value;

    public Listeners<float> Changed { get; } = new();

    public float Value { get => _value; set => _value = value; }

    public void SetQuietly(float value) => _value = value;
}
