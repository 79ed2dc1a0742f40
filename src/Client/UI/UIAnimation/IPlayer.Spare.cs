using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial interface IPlayer
{
    /// <summary>Does the same as <see cref="Play"/>, but returns the object that plays the animation.</summary>
    /// <param name="AnimationId">Id of the animation in the table.</param>
    /// <param name="info">The animation's record in the table, which doesn't contain its id.</param>
    /// <param name="IndexId">Position of the object in a list whose items begin their animations one after another.</param>
    /// <param name="AutoKill">Whether the animation is forgotten at its end. Otherwise, it can be played again.</param>
    /// <param name="args">Values that the animation needs from the caller, such as positions.</param>
    object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    /// <summary>Pauses an animation.</summary>
    /// <param name="RunningId">The number that <see cref="Play"/> has given to this run of the animation.</param>
    void Pause(int RunningId);
}
