namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>
/// Animates an element's width and height. Each follows a curve whose values are sizes, or stays the same if its curve is null. The curves have to come
/// from code: the animation table has none for sizes.
/// </summary>
public sealed class CurveAnimation_Size(RectTransform element, Curve? width, Curve? height) : ICurveAnimation
{
    private readonly Vector2 _rawSize = element.SizeDelta;

    public void DoUpdate(CurveTime time) => element.SizeDelta = new Vector2(time.GetValue(width, _rawSize.X), time.GetValue(height, _rawSize.Y));

    public void Rewind() => element.SizeDelta = _rawSize;
}
