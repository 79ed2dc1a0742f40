namespace Vantor.UI.UIAnimation;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class UIAnimationPlayer
{
    public void Pause(int RunningId) => CallPlayers(RunningId, static (player, id) => player.Pause(id));
}
