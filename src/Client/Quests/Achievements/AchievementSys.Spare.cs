namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AchievementSys
{
    public int GetAchievementPoint(int AchievementType) => DoneOf(AchievementType).Sum(static quest => quest.AchievementPoint);
}
