namespace Vantor.Data.Scheme.Info;

/// <summary>The battle passes and their steps.</summary>
[Table("BattlePass.txt")]
public sealed class BattlePassInfoList
{
    /// <summary>By pass type.</summary>
    public Dictionary<int, BattlePassInfo> _List;
}

public sealed class BattlePassInfo
{
    [RowId] public int Type;
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>Seconds that a season lasts.</summary>
    public int TimeValue1;
    /// <summary>Seconds of rest after a season.</summary>
    public int TimeValue2;
    /// <summary>Points can be bought during the last seconds of a season: this many.</summary>
    public int TimeValue3;
    /// <summary>Gems for one point.</summary>
    public float EXchange;
    public int Mail;
    public int RegisterDay;
    /// <summary>By rising points.</summary>
    public List<BattlePassPointInfo> PointList;
}

public sealed class BattlePassPointInfo
{
    /// <summary>Counted from 1.</summary>
    public int PointId;
    /// <summary>Points needed; 0 for the first step.</summary>
    public int Point;
    public List<BPReward> Rewards;
}
