namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class CurveAnimationCtrl
{
    internal void Pause() => IsPlaying = false;
}
