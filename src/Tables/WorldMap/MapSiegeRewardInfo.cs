namespace Vantor.Data.Scheme.Info;

/// <summary>What a score in a monster siege earns.</summary>
public sealed class MapSiegeRewardInfo
{
    [RowId] public int Score;
    public List<SiegeReward> Rewards;
}
