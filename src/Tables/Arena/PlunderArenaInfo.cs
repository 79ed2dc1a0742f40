namespace Vantor.Data.Scheme.Info;

/// <summary>The plunder arena: its season and its ladder of classes.</summary>
[Table("PlunderArena.txt")]
public sealed class PlunderArenaInfo
{
    public PlunderArenaBaseInfo aPlunderArenaBaseInfo;
    public List<PlunderArenaClassInfo> aPlunderArenaClassInfoList;
}

public sealed class PlunderArenaBaseInfo
{
    public short Mark;
    public int Duration;
}

public sealed class PlunderArenaClassInfo
{
    /// <summary>Counted from 1.</summary>
    public int Id;
    [TextId] public int Name;
    /// <summary>The background picture.</summary>
    public short BG;
    /// <summary>Hero cards that the class unlocks.</summary>
    [RowOf(typeof(HeroInfoList))] public List<int> KardsId;
    /// <summary>Features that the class unlocks.</summary>
    public List<int> FuncId;
    public int WinFra;
    public int Lostfra;
    public List<PlunderArenaSubClassInfo> AreaRewardInfoList;
}

/// <summary>One level within a class.</summary>
public sealed class PlunderArenaSubClassInfo
{
    public int SubId;
    /// <summary>The points at which it begins and ends, both included.</summary>
    public short MinFra;
    public int MaxFra;
    public List<ArenaRewardInfo> AreaRewardInfoList;
}
