namespace Vantor.UI.Mall;

/// <summary>What the page of the cards shows about a card.</summary>
/// <param name="CurDay">The day of the card, from 1; -1 if the player doesn't have it.</param>
/// <param name="HasReward">Whether today's reward can be claimed.</param>
/// <param name="IsFirstBuy">Whether the player has never had this card.</param>
public sealed record DailyCycleCardData(int MallId, int CurDay, bool HasReward, bool IsFirstBuy, List<QuestReward> RewardList);
