using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation;

/// <summary>Plays one kind of animation. A running id that it doesn't know means nothing to it.</summary>
public interface IPlayer
{
    /// <summary>Null when the record is of another kind.</summary>
    UIAnimationPlayer_Result? Play(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    /// <summary>Plays it too, and hands out what plays, for tools that look into it.</summary>
    object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    /// <summary>Forgets the animation.</summary>
    void Stop(int RunningId);

    void Pause(int RunningId);

    /// <summary>Jumps to the end.</summary>
    void Complete(int RunningId);

    void Rewind(int RunningId);

    void PlayBackwards(int RunningId);

    void PlayForward(int RunningId);

    void Restart(int RunningId);

    void Clear();
}
