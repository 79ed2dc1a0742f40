namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the reward boxes for the points from weekly quests.</summary>
[Table("weekly.txt")]
public sealed class QuestWeeklyInfoList
{
    /// <summary>Has a single row, with key 0.</summary>
    public Dictionary<int, QuestWeeklyInfo> _List;
}

/// <summary>The reward boxes that the player opens with the points from weekly quests.</summary>
public sealed class QuestWeeklyInfo
{
    [RowId] public int Id;
    [Unread] public int WeeklyReset;
    public List<QuestDailyReward> QuestWeeklyRewardList;
}
