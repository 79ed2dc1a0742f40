using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation.DoTween;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class DOTweenPlayer
{
    /// <summary>Starts an animation, and returns the sequence that plays it; null if <paramref name="info"/> isn't a list of tweens.</summary>
    /// <param name="AnimationId">Not used. Other kinds of animations need it.</param>
    /// <param name="IndexId">Position of the object in a list whose items begin their animations one after another.</param>
    /// <param name="args">Values that the animation needs from the caller, such as positions.</param>
    public object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args) =>
        Play(target, AnimationId, info, IndexId, AutoKill, args) is { } played ? Find(played.RunningId) : null;

    public void Pause(int RunningId) => Find(RunningId)?.Pause();
}
