namespace Vantor.UI.UIAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UIAnimationCtrl
{
    /// <summary>Plays the last animation again, from its beginning.</summary>
    public void Restart() => ControlAnimation(UIAnimationPlayer.GetInstance().Restart);
}
