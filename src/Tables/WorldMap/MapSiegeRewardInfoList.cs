namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards in the monster siege for the player's own score.</summary>
[Table("MapSiegeScoreReward.txt")]
public sealed class MapSiegeRewardInfoList
{
    /// <summary>Keyed by the score that brings the reward.</summary>
    public Dictionary<int, MapSiegeRewardInfo> _List;
}
