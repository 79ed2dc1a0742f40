namespace Vantor.UI.Mall;

/// <summary>What the mall shows about a weekly or monthly card.</summary>
/// <param name="CurDay">The day of the card, from 1; -1 if the player doesn't have it. This day changes at the hour of the purchase, not at midnight.</param>
/// <param name="HasReward">Whether today's reward can be claimed.</param>
/// <param name="IsFirstBuy">Whether the player has never had this card.</param>
public sealed record DailyCycleCardData(int MallId, int CurDay, bool HasReward, bool IsFirstBuy, List<QuestReward> RewardList);
