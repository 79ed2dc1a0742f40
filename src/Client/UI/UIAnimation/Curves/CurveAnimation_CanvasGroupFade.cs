using Vantor.UI.UIAnimation.DoTween;

namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <summary>Changes the opacity of a group of controls.</summary>
internal sealed class CurveAnimation_CanvasGroupFade(CanvasGroup group, Curve alpha) : ICurveAnimation
{
    private readonly float RawAlpha = group.Alpha; // before the animation

    public void DoUpdate(CurveTime time) => CanvasGroup_Animation.SetAlpha(group, time.GetValue(alpha, otherwise: group.Alpha));

    public void Rewind() => CanvasGroup_Animation.SetAlpha(group, RawAlpha);
}
