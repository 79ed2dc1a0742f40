namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the reward boxes for the points from daily quests.</summary>
[Table("Daily.txt")]
public sealed class QuestDailyInfoList
{
    /// <summary>The game only uses the row with the id 0.</summary>
    public Dictionary<int, QuestDailyInfo> _List;
}

/// <summary>The reward boxes that the player opens with the points from daily quests.</summary>
public sealed class QuestDailyInfo
{
    [RowId] public int Id;
    [Unread] public int DailyReset;
    public List<QuestDailyReward> QuestDailyRewardList;
}
