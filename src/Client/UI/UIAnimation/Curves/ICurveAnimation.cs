namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>One property of an object that follows its curves.</summary>
public interface ICurveAnimation
{
    void DoUpdate(CurveTime time);

    /// <summary>Puts back what was there before the animation.</summary>
    void Rewind();
}

/// <summary>A moment of an animation: seconds, or its end, which is the value of a curve's last key.</summary>
public readonly record struct CurveTime(float Seconds, bool IsEnd = false)
{
    public static readonly CurveTime End = new(0, IsEnd: true);

    /// <param name="otherwise">For a property without a curve.</param>
    public float On(Curve? curve, float otherwise) =>
        curve == null || (IsEnd && curve.Keys.Count == 0) ? otherwise : IsEnd ? curve.Keys[^1].Value : curve.At(Seconds);
}
