namespace Vantor.Battle.Widgets;

/// <summary>A health bar, which flashes with every hit.</summary>
public sealed class HealthBarComponent : PowerBarComponent
{
    /// <summary>Greatest strength of a flash.</summary>
    private const float flareMax = 0.5f;

    /// <summary>Seconds that a flash lasts.</summary>
    private const float flareDuretion = 0.25f;

    private float _flashStrength;
    private Tween? _tween;

    /// <summary>Makes the bar flash, because the entity was hit.</summary>
    public void Flare()
    {
        _tween?.Kill();
        _flashStrength = 0;
        _tween = Tween.To(() => _flashStrength, SetFlashStrength, flareMax, flareDuretion)
            .SetEase(Ease.Linear).SetTarget(this).OnComplete(() => SetFlashStrength(0));
    }

    private void SetFlashStrength(float strength) => Bar.SetPropertyBlock("_Flare", _flashStrength = strength);
}
