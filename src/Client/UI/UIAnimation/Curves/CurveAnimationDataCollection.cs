using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>The curves of an animation, which are created once and shared by all objects that play it.</summary>
public sealed class CurveAnimationDataCollection
{
    /// <summary>The <see cref="Duration"/> of an animation that never ends.</summary>
    public const float Endless = float.MaxValue;

    private readonly Dictionary<CurveAnimationType, Curve> CurveAnimationDataList = [];

    public CurveAnimationDataCollection(UIAnimationInfo_Curve_List info)
    {
        foreach (var curve in info.CurveInfo_List)
        {
            CurveAnimationDataList[(CurveAnimationType)curve.Type] = CreateCurve(curve);
        }
        foreach (var curve in CurveAnimationDataList.Values)
        {
            if (curve.Keys.Count > 0)
            {
                Duration = Math.Max(Duration, curve.WrapAfter is CurveWrap.Loop or CurveWrap.PingPong ? Endless : curve.Length);
            }
        }
    }

    /// <summary>Duration in seconds; -1 if there is nothing to play.</summary>
    public float Duration { get; } = -1;

    public Curve? Find(CurveAnimationType type) => CurveAnimationDataList.GetValueOrDefault(type);

    private static Curve CreateCurve(UIAnimationInfo_Curve info)
    {
        var keys = new CurveKey[info._KeyList.Count];
        for (var i = 0; i < keys.Length; i++)
        {
            var key = info._KeyList[i];
            // The mode says which weights count: 1 for inWeight, 2 for outWeight, 3 for both.
            keys[i] = new(key.time, key.value, key.inTangent, key.outTangent,
                (key.weightedMode & 1) != 0 ? key.inWeight : CurveKey.DefaultWeight, (key.weightedMode & 2) != 0 ? key.outWeight : CurveKey.DefaultWeight);
        }
        return new Curve(keys) { WrapBefore = (CurveWrap)info.preWrapMode, WrapAfter = (CurveWrap)info.postWrapMode };
    }
}
