namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the pass for the Peak Arena.</summary>
[Table("TopArenaPass.txt")]
public sealed class TopArenaPassInfoList
{
    public TopArenaPassInfo _TopArenaPassInfo;
}

/// <summary>The pass for the Peak Arena with its steps.</summary>
public sealed class TopArenaPassInfo
{
    /// <summary>The pass as a feature: a value of <see cref="FunctionOpenType"/>.</summary>
    [Unread] public int Type;
    /// <summary>Id of the mall offer that unlocks the premium rewards.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<TopArenaPassPointInfo> PointList;
}

/// <summary>A step of the pass: the wins that it needs, and its rewards.</summary>
public sealed class TopArenaPassPointInfo
{
    /// <summary>Number of the step, starting at 1.</summary>
    public int PointId;
    /// <summary>Number of wins required.</summary>
    public int Point;
    public List<BPReward> Rewards;
    [Unread] public int Mail;
    /// <summary>Seconds after the start of the season until the step can be claimed.</summary>
    public int Countdown;
}
