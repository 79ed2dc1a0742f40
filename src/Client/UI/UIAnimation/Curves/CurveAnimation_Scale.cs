namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Changes the size of an object. A width or height without a curve stays the same.</summary>
internal sealed class CurveAnimation_Scale(Transform target, Curve? x, Curve? y) : ICurveAnimation
{
    private readonly Vector3 RawLocalScale = target.LocalScale; // before the animation

    public void DoUpdate(CurveTime time) => target.LocalScale = RawLocalScale * new Vector3(time.GetValue(x, otherwise: 1), time.GetValue(y, otherwise: 1), 1);

    public void Rewind() => target.LocalScale = RawLocalScale;
}
