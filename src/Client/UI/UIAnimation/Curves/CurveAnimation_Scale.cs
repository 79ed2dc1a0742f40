namespace Vantor.UI.UIAnimation.CurveAnimation;

internal sealed class CurveAnimation_Scale(Transform place, Curve? x, Curve? y) : ICurveAnimation
{
    private readonly Vector3 RawLocalScale = place.LocalScale;

    public void DoUpdate(CurveTime time) => place.LocalScale = RawLocalScale * new Vector3(time.On(x, 1), time.On(y, 1), 1);

    public void Rewind() => place.LocalScale = RawLocalScale;
}
