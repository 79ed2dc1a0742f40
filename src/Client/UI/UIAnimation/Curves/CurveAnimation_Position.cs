namespace Vantor.UI.UIAnimation.CurveAnimation;

internal sealed class CurveAnimation_Position(Transform place, Curve? x, Curve? y) : ICurveAnimation
{
    private readonly Vector3 RawLocalPosition = place.LocalPosition;

    public void DoUpdate(CurveTime time) => place.LocalPosition = RawLocalPosition + new Vector3(time.On(x, 0), time.On(y, 0), 0);

    public void Rewind() => place.LocalPosition = RawLocalPosition;
}
