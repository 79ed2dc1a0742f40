namespace Vantor.UI.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public partial class DailyQuestPanel
{
    /// <summary>Makes the reward boxes shine again that can be opened.</summary>
    public override void PlayEffect() => Refresh();
}
