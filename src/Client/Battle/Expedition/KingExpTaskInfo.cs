namespace Vantor.UI.KingExp;

/// <summary>The first gift of the expedition that the player hasn't claimed yet, and its chapter.</summary>
/// <param name="unReceiveTaskId">Id of the quest whose reward is the gift.</param>
public sealed record KingExpTaskInfo(int unCompleteChapterId, int unReceiveTaskId);
