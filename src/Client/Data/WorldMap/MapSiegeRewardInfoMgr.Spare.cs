namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapSiegeRewardInfoMgr
{
    /// <summary>Returns the reward for reaching a score in the monster siege; null if there is none for exactly this score.</summary>
    /// <param name="isGlobal">True for the score of all players together, false for the player's own.</param>
    public MapSiegeRewardInfo? GetMapSiegeRewardInfo(int score, bool isGlobal) => Rewards(isGlobal).GetValueOrDefault(score);

    /// <summary>Returns the last reward for the player's own score; null if there are none. The last reward needs the highest score.</summary>
    public MapSiegeRewardInfo? GetLastRewardInfo() => aInfoList._List.Values.LastOrDefault();

    /// <param name="isGlobal">Whether to count the rewards for the score of all players together, not for the player's own score.</param>
    public int GetRewardCount(bool isGlobal) => Rewards(isGlobal).Count;
}
