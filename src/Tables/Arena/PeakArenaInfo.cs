namespace Vantor.Data.Scheme.Info;

/// <summary>The peak arena: its season, the hours of double points, and its ladder of classes.</summary>
[Table("PeakArena.txt")]
public sealed class PeakArenaInfo
{
    public PeakArenaBaseInfo aPeakArenaBaseInfo;
    public List<PeakArenaClassInfo> PeekArenaClassInfoList;
}

public sealed class PeakArenaBaseInfo
{
    public int Duration;
    /// <summary>Hours of the day, 0 to 23, in rising order.</summary>
    public List<byte> DoublePointList;
}

public sealed class PeakArenaClassInfo
{
    /// <summary>Counted from 1.</summary>
    public int Id;
    [TextId] public int Name;
    public int WinFra;
    public int Lostfra;
    public int ProFra1;
    public int ProFra2;
    public List<QuestReward> SeasonRewardInfoList;
    public List<PeakArenaSubClassInfo> AreaRewardInfoList;
}

/// <summary>One level within a class.</summary>
public sealed class PeakArenaSubClassInfo
{
    /// <summary>Counted from 1.</summary>
    public int SubId;
    /// <summary>The points at which it begins and ends, both included.</summary>
    public short MinFra;
    public short MaxFra;
    public List<ArenaRewardInfo> AreaRewardInfoList;
}
