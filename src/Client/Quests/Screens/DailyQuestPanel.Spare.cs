namespace Vantor.UI.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public partial class DailyQuestPanel
{
    public override void PlayEffect() => Refresh();
}
