namespace Vantor.Battle.Widgets;

/// <summary>Makes a model shine for a moment when it is hit.</summary>
public sealed class HitFlash : Component
{
    private const float _flashSeconds = 0.16f;

    /// <summary>Factor for the model's colours at the beginning of the flash.</summary>
    private const float _maxBrightness = 3;

    private static readonly PropertyId _color = "_Color";

    private readonly PropertyBlock _values = new();
    private List<MeshRenderer> _parts = [];
    private float _secondsLeft;

    public void Show() => _secondsLeft = _flashSeconds;

    protected override void Created() => _parts = Owner.GetComponentsInChildren<MeshRenderer>(includeInactive: true);

    protected override void Frame()
    {
        if (_secondsLeft <= 0)
        {
            return;
        }
        _secondsLeft -= Time.Delta;
        var brightness = float.Lerp(1, _maxBrightness, MathF.Max(_secondsLeft, 0) / _flashSeconds);
        foreach (var part in _parts)
        {
            if (part != null)
            {
                part.GetPropertyBlock(_values);
                _values.SetColor(_color, new Color(brightness, brightness, brightness));
                part.SetPropertyBlock(_values);
            }
        }
    }
}
