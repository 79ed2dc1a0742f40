namespace Vantor.UI.Mall;

/// <summary>What the mall shows about a weekly or monthly card. The player buys such a card once, and can then claim a reward every day.</summary>
/// <param name="CurDay">For how many days the player has had the card, counting today; -1 if the player doesn't have it.</param>
/// <param name="HasReward">Whether today's reward can be claimed.</param>
/// <param name="IsFirstBuy">Whether the player has never had this card.</param>
public sealed record DailyCycleCardData(int MallId, int CurDay, bool HasReward, bool IsFirstBuy, List<QuestReward> RewardList);
