namespace Vantor.UI.Battle;

/// <summary>A reward of a battle or of the expedition, with its amount.</summary>
/// <param name="rewardId">The id of an item, or the negative id of a resource.</param>
public sealed class RewardInfo(int rewardId, int count)
{
    public int rewardId = rewardId;
    public int count = count;
}
