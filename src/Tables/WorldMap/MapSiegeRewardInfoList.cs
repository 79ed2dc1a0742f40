namespace Vantor.Data.Scheme.Info;

/// <summary>Monster siege: rewards for the player's own score.</summary>
[Table("MapSiegeScoreReward.txt")]
public sealed class MapSiegeRewardInfoList
{
    /// <summary>By score.</summary>
    public Dictionary<int, MapSiegeRewardInfo> _List;
}
