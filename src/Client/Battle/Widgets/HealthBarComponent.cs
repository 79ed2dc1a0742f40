namespace Vantor.Battle.Widgets;

/// <summary>A health bar, which flares up with every hit.</summary>
[ForContent]
public sealed class HealthBarComponent : PowerBarComponent
{
    /// <summary>Greatest strength of a flare.</summary>
    private const float flareMax = 0.5f;

    /// <summary>Seconds that a flare lasts.</summary>
    private const float flareDuretion = 0.25f;

    private float _flareStrength;
    private Tween? _tween;

    /// <summary>Makes the bar flare up, because the entity was hit.</summary>
    public void Flare()
    {
        _tween?.Kill();
        _flareStrength = 0;
        _tween = Tween.To(() => _flareStrength, SetFlareStrength, flareMax, flareDuretion)
            .SetEase(Ease.Linear).SetTarget(this).OnComplete(() => SetFlareStrength(0));
    }

    private void SetFlareStrength(float strength) => Bar.SetPropertyBlock("_Flare", _flareStrength = strength);
}
