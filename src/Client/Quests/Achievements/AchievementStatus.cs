namespace Vantor.UI.Achievement;

/// <summary>State of a reward box for achievement points.</summary>
public enum AchievementStatus
{
    /// <summary>The player doesn't have enough points yet.</summary>
    Running = 0,
    CanReward = 1,
    Rewarded = 2,
}
