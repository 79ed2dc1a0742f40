namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Changes the size of an object. Without a curve, its width or height stays the same.</summary>
internal sealed class CurveAnimation_Scale(Transform target, Curve? x, Curve? y) : ICurveAnimation
{
    private readonly Vector3 RawLocalScale = target.LocalScale;

    public void DoUpdate(CurveTime time) => target.LocalScale = RawLocalScale * new Vector3(time.GetValue(x, otherwise: 1), time.GetValue(y, otherwise: 1), 1);

    public void Rewind() => target.LocalScale = RawLocalScale;
}
