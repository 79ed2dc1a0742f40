namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards in the monster siege for the total score of all players.</summary>
[Table("GlobalMapSiegeScoreReward.txt")]
public sealed class GlobalMapSiegeRewardInfoList
{
    /// <summary>Keyed by score.</summary>
    public Dictionary<int, MapSiegeRewardInfo> _List;
}
