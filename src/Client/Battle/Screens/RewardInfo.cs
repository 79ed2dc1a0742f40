namespace Vantor.UI.Battle;

/// <summary>Something that a battle or the expedition brings, and how much of it.</summary>
/// <param name="rewardId">An item, or a resource with a minus.</param>
public sealed class RewardInfo(int rewardId, int count)
{
    public int rewardId = rewardId;
    public int count = count;
}
