using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.CurveAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class CurveAnimationPlayer
{
    /// <summary>Plays an animation and returns the component that controls it; null if the animation doesn't consist of curves.</summary>
    /// <param name="IndexId">Position of the object in a list whose items start one after another.</param>
    public object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args) =>
        Play(target, AnimationId, info, IndexId, AutoKill, args) is { } played ? CurveAnimationCtrlList[played.RunningId] : null;

    public void Pause(int RunningId) => CallController(RunningId, static ctrl => ctrl.Pause());
}
