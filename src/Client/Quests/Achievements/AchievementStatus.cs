namespace Vantor.UI.Achievement;

/// <summary>How it stands with a box for achievement points.</summary>
public enum AchievementStatus
{
    /// <summary>There aren't enough points yet.</summary>
    Running = 0,
    CanReward = 1,
    Rewarded = 2,
}
