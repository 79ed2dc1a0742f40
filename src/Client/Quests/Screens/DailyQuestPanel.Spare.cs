namespace Vantor.UI.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class DailyQuestPanel
{
    /// <summary>Lets the reward boxes that can be opened shine again.</summary>
    public override void PlayEffect() => Refresh();
}
