namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards for the monsters that a player has killed in the monster siege.</summary>
[Table("MapSiegekillReward.txt")]
public sealed class MapSiegeKillRewardInfoList
{
    /// <summary>Keyed by type of the killed monsters: 1 common ones, 3 elites, 9 lords.</summary>
    public Dictionary<int, MapSiegKillRewardInfo> _List;
}

/// <summary>The rewards for killing a number of monsters in the siege.</summary>
public sealed class MapSiegKillRewardInfo
{
    [RowId] public int Type;
    /// <summary>Number of kills required.</summary>
    public int Num;
    public List<SiegeReward> Rewards;
}
