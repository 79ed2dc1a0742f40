namespace Vantor.UI.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public partial class DailyQuestPanel
{
    /// <summary>Lets the reward boxes that can be opened shine again.</summary>
    public override void PlayEffect() => Refresh();
}
