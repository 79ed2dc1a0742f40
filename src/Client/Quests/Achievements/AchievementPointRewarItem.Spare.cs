namespace Vantor.UI.Achievement;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AchievementPointRewarItem
{
    public AchievementStatus GetStatus() => _AchievementStatus;
}
