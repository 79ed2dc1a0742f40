namespace Vantor.Data.Scheme.Info;

/// <summary>The pass of the peak arena.</summary>
[Table("TopArenaPass.txt")]
public sealed class TopArenaPassInfoList
{
    public TopArenaPassInfo _TopArenaPassInfo;
}

public sealed class TopArenaPassInfo
{
    public int Type;
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<TopArenaPassPointInfo> PointList;
}

public sealed class TopArenaPassPointInfo
{
    public int PointId;
    /// <summary>Wins.</summary>
    public int Point;
    public List<BPReward> Rewards;
    public int Mail;
    /// <summary>Seconds after the start of the season before which the step can't be taken.</summary>
    public int Countdown;
}
