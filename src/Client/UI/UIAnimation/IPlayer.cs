using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation;

/// <summary>Plays one kind of animation. Each started animation gets its own id. The methods ignore the ids of other kinds of animations.</summary>
public partial interface IPlayer
{
    /// <summary>Starts an animation. Returns null if its record is of another kind.</summary>
    /// <param name="AnimationId">Id of the animation in the table.</param>
    /// <param name="info">The animation's record in the table.</param>
    /// <param name="IndexId">Position of the object in a list whose items begin their animations one after another.</param>
    /// <param name="AutoKill">Whether the animation is forgotten at its end. Otherwise, it can be played again.</param>
    /// <param name="args">Values that the animation needs from the caller, such as positions.</param>
    UIAnimationPlayer_Result? Play(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    /// <summary>Stops and forgets the animation.</summary>
    void Stop(int RunningId);

    /// <summary>Jumps to the end of the animation.</summary>
    void Complete(int RunningId);

    /// <summary>
    /// Stops the animation. After a curve animation, the object looks as before the animation. After a tween animation, it looks as in the
    /// animation's first frame, for example invisible.
    /// </summary>
    void Rewind(int RunningId);

    void PlayBackwards(int RunningId);

    void PlayForward(int RunningId);

    void Restart(int RunningId);

    /// <summary>Forgets all animations. Those that are playing continue, but can't be controlled any more.</summary>
    void Clear();
}
