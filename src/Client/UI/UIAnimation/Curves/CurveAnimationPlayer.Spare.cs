using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class CurveAnimationPlayer
{
    /// <summary>
    /// Does the same as <see cref="Play"/>, but returns the component that controls the animation; null if the animation doesn't consist of curves.
    /// </summary>
    public object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args) =>
        Play(target, AnimationId, info, IndexId, AutoKill, args) is { } played ? CurveAnimationCtrlList[played.RunningId] : null;

    public void Pause(int RunningId) => CallController(RunningId, static ctrl => ctrl.Pause());
}
