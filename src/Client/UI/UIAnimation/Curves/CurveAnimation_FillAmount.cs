namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Changes how much of an image is filled.</summary>
internal sealed class CurveAnimation_FillAmount(Image image, Curve amount) : ICurveAnimation
{
    private readonly float RawFillAmount = image.FillAmount; // before the animation

    public void DoUpdate(CurveTime time) => image.FillAmount = time.GetValue(amount, otherwise: image.FillAmount);

    public void Rewind() => image.FillAmount = RawFillAmount;
}
