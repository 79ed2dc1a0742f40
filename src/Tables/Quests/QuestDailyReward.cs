namespace Vantor.Data.Scheme.Info;

/// <summary>A reward box that the player opens with points from daily or weekly quests.</summary>
public sealed class QuestDailyReward
{
    /// <summary>Number of the box, which is also its bit in the mask of claimed rewards.</summary>
    public byte Id;
    /// <summary>Number of points required.</summary>
    public int Rank;
    public List<QuestReward> Reward;
}
