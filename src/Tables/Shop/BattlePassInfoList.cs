namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the passes with their steps.</summary>
[Table("BattlePass.txt")]
public sealed class BattlePassInfoList
{
    /// <summary>Keyed by <see cref="FunctionOpenType"/>.</summary>
    public Dictionary<int, BattlePassInfo> _List;
}

/// <summary>A pass with its steps.</summary>
public sealed class BattlePassInfo
{
    /// <summary>The pass as a feature: a value of <see cref="FunctionOpenType"/>.</summary>
    [RowId] public int Type;
    /// <summary>Id of the mall offer that unlocks the premium rewards.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>Duration of a season in seconds.</summary>
    public int TimeValue1;
    /// <summary>Duration of the break after a season in seconds.</summary>
    public int TimeValue2;
    /// <summary>Length of the period at the end of a season in which players can buy points, in seconds.</summary>
    public int TimeValue3;
    /// <summary>Price of one point in gems.</summary>
    public float EXchange;
    [Unread] public int Mail;
    /// <summary>Number of days from the player's first login until the pass can be used.</summary>
    public int RegisterDay;
    /// <summary>The steps, sorted by the points required.</summary>
    public List<BattlePassPointInfo> PointList;
}

/// <summary>A step of a pass: the points that it needs, and its rewards.</summary>
public sealed class BattlePassPointInfo
{
    /// <summary>Number of the step, starting at 1.</summary>
    public int PointId;
    /// <summary>Number of points required; 0 for the first step.</summary>
    public int Point;
    public List<BPReward> Rewards;
}
