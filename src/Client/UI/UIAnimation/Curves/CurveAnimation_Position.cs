namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Moves an object along x and y. A coordinate without a curve stays the same.</summary>
internal sealed class CurveAnimation_Position(Transform target, Curve? x, Curve? y) : ICurveAnimation
{
    private readonly Vector3 _start = target.AnchoredLocalPosition;

    public void DoUpdate(CurveTime time) => target.AnchoredLocalPosition = _start + new Vector3(time.GetValue(x, otherwise: 0), time.GetValue(y, otherwise: 0), 0);

    public void Rewind() => target.AnchoredLocalPosition = _start;
}
