namespace Vantor.UI.Achievement;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AchievementPointRewarItem
{
    public AchievementStatus GetStatus() => _AchievementStatus;
}
