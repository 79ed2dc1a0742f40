namespace Vantor.Data.Scheme.Info;

/// <summary>The rewards for reaching a score in the monster siege.</summary>
public sealed class MapSiegeRewardInfo
{
    [RowId] public int Score;
    public List<SiegeReward> Rewards;
}
