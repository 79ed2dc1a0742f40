namespace Vantor.UI.Mall;

/// <summary>What the page of the cards shows of one.</summary>
/// <param name="CurDay">The day of the card, from 1; -1 while the player hasn't got it.</param>
/// <param name="HasReward">Today's reward waits.</param>
/// <param name="IsFirstBuy">The player has never had it.</param>
public sealed record DailyCycleCardData(int MallId, int CurDay, bool HasReward, bool IsFirstBuy, List<QuestReward> RewardList);
