namespace Vantor.UI.Arena.SkyArena;

/// <summary>Stays at the end of the ring on which it lies: a picture that fills as a clock's hand goes.</summary>
public sealed class SkyArena_Fx : Component
{
    private const float _wholeTurn = 360;

    private Image _ring = null!;
    private float _shown;

    protected override void Started() => _ring = Transform.Parent!.Owner.GetComponent<Image>()!;

    protected override void Frame()
    {
        if (_shown != _ring.FillAmount) // a turn draws the screen anew
        {
            _shown = _ring.FillAmount;
            Transform.LocalEulerAngles = new Vector3(0, 0, -_wholeTurn * _shown);
        }
    }
}
