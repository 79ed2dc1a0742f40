namespace Vantor.Data.Scheme.Info;

/// <summary>The showdown arena: its season, its ladder of classes, and the rewards by rank.</summary>
[Table("Arena.txt")]
public sealed class ArenaInfo
{
    public ArenaBaseInfo BaseInfo;
    public List<ArenaClassInfo> ArenaClassInfoList;
    public List<ArenaRankInfo> ArenaRankInfoList;
}

public sealed class ArenaBaseInfo
{
    /// <summary>Days.</summary>
    public short Duration;
    /// <summary>The most challenges that a player can hold.</summary>
    public short MaxNum;
    /// <summary>Seconds until one challenge comes back.</summary>
    public short AddTime;
    /// <summary>Challenges that can be bought in a day.</summary>
    public short AddMax;
    /// <summary>Gems for one challenge.</summary>
    public short AddCost;
    /// <summary>The item that buys one challenge instead.</summary>
    [ItemId] public int AddItem;
}

public sealed class ArenaClassInfo
{
    public List<ArenaSubClassInfo> SubList;
}

/// <summary>One level within a class.</summary>
public sealed class ArenaSubClassInfo
{
    /// <summary>The points at which it begins and ends, both included.</summary>
    public short MinFra;
    public short MaxFra;
    public List<ArenaRewardInfo> winItem;
    public List<ArenaRewardInfo> LostItem;
    public short WinMon;
    public short LostMon;
    public List<ArenaRewardInfo> AreaRewardInfoList;
}

public sealed class ArenaRankInfo
{
    /// <summary>The best rank of the bracket.</summary>
    public int MinRank;
    public List<ArenaRankDayRewardInfo> DayRewardInfoList;
}

public sealed class ArenaRankDayRewardInfo
{
    public List<ArenaRewardInfo> AreaRewardInfoList;
}
