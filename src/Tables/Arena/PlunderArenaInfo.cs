namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the Sky Arena, in which players raid islands: its season and its tiers.</summary>
[Table("PlunderArena.txt")]
public sealed class PlunderArenaInfo
{
    public PlunderArenaBaseInfo aPlunderArenaBaseInfo;
    /// <summary>The tiers, starting with the lowest: tier 1 has index 0.</summary>
    public List<PlunderArenaClassInfo> aPlunderArenaClassInfoList;
}

/// <summary>Values for the whole Sky Arena.</summary>
public sealed class PlunderArenaBaseInfo
{
    [Unread] public short Mark;
    /// <summary>Length of the season in days.</summary>
    public int Duration;
}

/// <summary>A raid tier. The code also calls a tier a class.</summary>
public sealed class PlunderArenaClassInfo
{
    /// <summary>Number of the tier, starting at 1.</summary>
    public int Id;
    /// <summary>Text id of the tier's name.</summary>
    [TextId] public int Name;
    [Unread] public short BG;
    /// <summary>Ids of the heroes whose cards the tier unlocks.</summary>
    [RowOf(typeof(HeroInfoList))] public List<int> KardsId;
    /// <summary>The features that the tier unlocks, each a <see cref="FunctionOpenType"/>.</summary>
    public List<int> FuncId;
    /// <summary>Arena points that the player gains by winning a raid.</summary>
    public int WinFra;
    /// <summary>Arena points that the player loses with a lost raid.</summary>
    public int Lostfra;
    /// <summary>The steps of the tier.</summary>
    public List<PlunderArenaSubClassInfo> AreaRewardInfoList;
}

/// <summary>A step of a tier.</summary>
public sealed class PlunderArenaSubClassInfo
{
    /// <summary>Number of the step, starting at 1.</summary>
    public int SubId;
    /// <summary>Lowest number of points of this step.</summary>
    public short MinFra;
    /// <summary>Highest number of points of this step.</summary>
    public int MaxFra;
    /// <summary>Rewards for reaching the step.</summary>
    public List<ArenaRewardInfo> AreaRewardInfoList;
}
