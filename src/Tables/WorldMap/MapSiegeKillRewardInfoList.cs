namespace Vantor.Data.Scheme.Info;

/// <summary>Monster siege: rewards for kills.</summary>
[Table("MapSiegekillReward.txt")]
public sealed class MapSiegeKillRewardInfoList
{
    /// <summary>By kind of kill.</summary>
    public Dictionary<int, MapSiegKillRewardInfo> _List;
}

public sealed class MapSiegKillRewardInfo
{
    [RowId] public int Type;
    /// <summary>Kills needed.</summary>
    public int Num;
    public List<SiegeReward> Rewards;
}
