namespace Vantor.UI.Battle;

/// <summary>A reward of a battle or of the expedition, with its amount.</summary>
public sealed class RewardInfo(int rewardId, int count)
{
    /// <summary>The id of an item, or the negative id of a resource.</summary>
    public int rewardId = rewardId;
    public int count = count;
}
