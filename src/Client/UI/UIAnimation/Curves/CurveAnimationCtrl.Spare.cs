namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class CurveAnimationCtrl
{
    internal void Pause() => IsPlaying = false;
}
