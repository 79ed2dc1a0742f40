namespace Vantor.UI.UIAnimation;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class UIAnimationPlayer
{
    public void Pause(int RunningId) => CallPlayers(RunningId, static (player, id) => player.Pause(id));
}
