namespace Vantor.UI.UIAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UIAnimationCtrl
{
    public void Restart() => ControlPlayer(UIAnimationPlayer.GetInstance().Restart);
}
