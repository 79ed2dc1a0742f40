namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the reward track for daily quests.</summary>
[Table("Daily.txt")]
public sealed class QuestDailyInfoList
{
    public Dictionary<int, QuestDailyInfo> _List;
}

/// <summary>The boxes for the points of daily quests.</summary>
public sealed class QuestDailyInfo
{
    [RowId] public int Id;
    [Unread] public int DailyReset;
    public List<QuestDailyReward> QuestDailyRewardList;
}
