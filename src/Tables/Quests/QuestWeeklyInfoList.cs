namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the reward track for weekly quests.</summary>
[Table("weekly.txt")]
public sealed class QuestWeeklyInfoList
{
    /// <summary>Has a single row, with key 0.</summary>
    public Dictionary<int, QuestWeeklyInfo> _List;
}

/// <summary>The boxes for the points of weekly quests.</summary>
public sealed class QuestWeeklyInfo
{
    [RowId] public int Id;
    [Unread] public int WeeklyReset;
    public List<QuestDailyReward> QuestWeeklyRewardList;
}
