namespace Vantor.UI.UIAnimation;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UIAnimationCtrl
{
    /// <summary>Plays the last animation again, from its beginning.</summary>
    public void Restart() => ControlAnimation(UIAnimationPlayer.GetInstance().Restart);
}
