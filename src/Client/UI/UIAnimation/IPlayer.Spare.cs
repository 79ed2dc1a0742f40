using Vantor.Data.UI;

namespace Vantor.UI.UIAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public partial interface IPlayer
{
    /// <summary>Starts an animation, and returns the object that plays it. For tools that inspect it.</summary>
    object? Play_Preview(SceneObject target, int AnimationId, UIAnimationInfo_Base info, int IndexId, bool AutoKill, float[] args);

    void Pause(int RunningId);
}
