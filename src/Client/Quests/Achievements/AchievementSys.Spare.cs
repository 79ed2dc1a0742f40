namespace Vantor.Sys.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AchievementSys
{
    /// <summary>Returns the points of all achievements of a type for which the player has claimed the reward. Types are counted from 0.</summary>
    public int GetAchievementPoint(int AchievementType) => ClaimedOf(AchievementType).Sum(static quest => quest.AchievementPoint);
}
