using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation;

/// <summary>Plays one kind of animation. Running ids of other players are ignored.</summary>
public partial interface IPlayer
{
    /// <summary>Starts an animation. Returns null if its record is of another kind.</summary>
    UIAnimationPlayer_Result? Play(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    /// <summary>Stops and forgets the animation.</summary>
    void Stop(int RunningId);

    /// <summary>Jumps to the end of the animation.</summary>
    void Complete(int RunningId);

    void Rewind(int RunningId);

    void PlayBackwards(int RunningId);

    void PlayForward(int RunningId);

    void Restart(int RunningId);

    void Clear();
}
