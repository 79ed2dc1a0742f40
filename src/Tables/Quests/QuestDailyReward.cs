namespace Vantor.Data.Scheme.Info;

/// <summary>One step of the reward track for daily or weekly quests.</summary>
public sealed class QuestDailyReward
{
    /// <summary>Number of the step, which is also its bit in the mask of claimed rewards.</summary>
    public byte Id;
    /// <summary>Number of points required.</summary>
    public int Rank;
    public List<QuestReward> Reward;
}
