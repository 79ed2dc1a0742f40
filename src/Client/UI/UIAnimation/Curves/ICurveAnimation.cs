namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Animates one property of an object by curves.</summary>
public interface ICurveAnimation
{
    /// <summary>Gives the property the value that it has at this time of the animation.</summary>
    void DoUpdate(CurveTime time);

    /// <summary>Restores the value that the property had before the animation.</summary>
    void Rewind();
}

/// <summary>A time in an animation: seconds, or the end, when each curve has the value of its last key.</summary>
public readonly record struct CurveTime(float Seconds, bool IsEnd = false)
{
    public static readonly CurveTime End = new(0, IsEnd: true);

    /// <summary>Returns the value of a curve at this time.</summary>
    /// <param name="otherwise">The value if there is no curve.</param>
    public float GetValue(Curve? curve, float otherwise)
    {
        if (curve == null || (IsEnd && curve.Keys.Count == 0))
        {
            return otherwise;
        }
        return IsEnd ? curve.Keys[^1].Value : curve.At(Seconds);
    }
}
