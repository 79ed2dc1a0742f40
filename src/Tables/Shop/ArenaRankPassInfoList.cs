namespace Vantor.Data.Scheme.Info;

/// <summary>The pass of the showdown arena.</summary>
[Table("ArenaRankPass.txt")]
public sealed class ArenaRankPassInfoList
{
    public ArenaRankPassInfo _ArenaRankPassInfo;
}

public sealed class ArenaRankPassInfo
{
    public int Type;
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<ArenaRankPassPointInfo> PointList;
}

public sealed class ArenaRankPassPointInfo
{
    /// <summary>Counted from 1.</summary>
    public int PointId;
    public int ArenaPoint;
    public List<BPReward> Rewards;
}
