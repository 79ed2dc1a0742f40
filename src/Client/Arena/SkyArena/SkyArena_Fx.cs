namespace Vantor.UI.Arena.SkyArena;

/// <summary>Keeps an effect at the end of a ring-shaped progress bar. The bar must be the effect's parent, and fill clockwise.</summary>
[ForContent]
public sealed class SkyArena_Fx : Component
{
    private const float _wholeTurn = 360;

    private Image _ring = null!;
    private float _shownFill;

    protected override void Started() => _ring = Transform.Parent!.Owner.GetComponent<Image>()!;

    protected override void Frame()
    {
        if (_shownFill != _ring.FillAmount) // rotating the effect redraws the whole screen, even if the angle stays the same
        {
            _shownFill = _ring.FillAmount;
            Transform.LocalEulerAngles = new Vector3(0, 0, -_wholeTurn * _shownFill);
        }
    }
}
