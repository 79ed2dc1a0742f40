namespace Vantor.Data.Scheme.Info;

/// <summary>Monster siege: rewards for the score of all players together.</summary>
[Table("GlobalMapSiegeScoreReward.txt")]
public sealed class GlobalMapSiegeRewardInfoList
{
    /// <summary>By score.</summary>
    public Dictionary<int, MapSiegeRewardInfo> _List;
}
