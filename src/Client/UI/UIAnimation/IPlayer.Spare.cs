using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IPlayer
{
    /// <summary>Starts an animation, and returns the object that plays it. For tools that inspect it.</summary>
    /// <param name="IndexId">Position of the object in a list whose items start one after another.</param>
    /// <param name="AutoKill">Whether the animation is forgotten at its end. Otherwise, it can be played again.</param>
    /// <param name="args">Values that the animation needs from the caller, such as positions.</param>
    object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    void Pause(int RunningId);
}
