namespace Vantor.Data.Scheme.Info;

/// <summary>Rewards that are given together.</summary>
public sealed class QuestRewardList
{
    public List<QuestReward> RewardList;
}
