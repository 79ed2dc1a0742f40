namespace Vantor.UI.UIAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UIAnimationCtrl
{
    public void Restart() => Steer(UIAnimationPlayer.GetInstance().Restart);
}
