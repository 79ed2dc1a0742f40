namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Changes the opacity of an image.</summary>
internal sealed class CurveAnimation_ImageFade(Image image, Curve alpha) : ICurveAnimation
{
    private readonly Color RawColor = image.Color; // before the animation

    public void DoUpdate(CurveTime time) => image.Color = RawColor with { A = time.GetValue(alpha, otherwise: image.Color.A) };

    public void Rewind() => image.Color = RawColor;
}
