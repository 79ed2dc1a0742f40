namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the raid pass, whose steps need points that the player wins by raids in a season.</summary>
[Table("ArenaRankPass.txt")]
public sealed class ArenaRankPassInfoList
{
    public ArenaRankPassInfo _ArenaRankPassInfo;
}

/// <summary>The pass for raids with its steps.</summary>
public sealed class ArenaRankPassInfo
{
    /// <summary>The pass as a feature: a value of <see cref="FunctionOpenType"/>.</summary>
    [Unread] public int Type;
    /// <summary>Id of the mall offer that unlocks the premium rewards.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<ArenaRankPassPointInfo> PointList;
}

/// <summary>A step of the pass: the points that it needs, and its rewards.</summary>
public sealed class ArenaRankPassPointInfo
{
    /// <summary>Number of the step, starting at 1.</summary>
    public int PointId;
    /// <summary>Number of points that the player must have had in the season. Points that are lost later still count.</summary>
    public int ArenaPoint;
    public List<BPReward> Rewards;
}
