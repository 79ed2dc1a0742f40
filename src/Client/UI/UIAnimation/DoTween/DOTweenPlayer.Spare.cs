using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.DoTween;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DOTweenPlayer
{
    public object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args) =>
        Play(target, AnimationId, info, IndexId, AutoKill, args) is { } played ? Find(played.RunningId) : null;

    public void Pause(int RunningId) => Find(RunningId)?.Pause();
}
