namespace Vantor.Sys.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AchievementSys
{
    /// <summary>Returns the points that the player has earned with achievements of a type. Types are counted from 0.</summary>
    public int GetAchievementPoint(int AchievementType) => DoneOf(AchievementType).Sum(static quest => quest.AchievementPoint);
}
