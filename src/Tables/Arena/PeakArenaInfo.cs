namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the Peak Arena: its season, the hours with double points, and its tiers.</summary>
[Table("PeakArena.txt")]
public sealed class PeakArenaInfo
{
    public PeakArenaBaseInfo aPeakArenaBaseInfo;
    /// <summary>The tiers, starting with the lowest: tier 1 has index 0.</summary>
    public List<PeakArenaClassInfo> PeekArenaClassInfoList;
}

/// <summary>The rules of the Peak Arena.</summary>
public sealed class PeakArenaBaseInfo
{
    /// <summary>Length of the season in days.</summary>
    public int Duration;
    /// <summary>Hours of the day in which a win brings double points, 0 to 23, in ascending order.</summary>
    public List<byte> DoublePointList;
}

/// <summary>A tier of the Peak Arena. The code also calls a tier a class.</summary>
public sealed class PeakArenaClassInfo
{
    /// <summary>Number of the tier, starting at 1.</summary>
    public int Id;
    /// <summary>Text id of the tier's name.</summary>
    [TextId] public int Name;
    /// <summary>Arena points that the player gains by winning a battle.</summary>
    public int WinFra;
    /// <summary>Arena points that the player loses with a lost battle.</summary>
    public int Lostfra;
    [Unread] public int ProFra1;
    [Unread] public int ProFra2;
    /// <summary>Rewards for players who end the season in this tier.</summary>
    public List<QuestReward> SeasonRewardInfoList;
    /// <summary>The steps of the tier, each with its own rewards.</summary>
    public List<PeakArenaSubClassInfo> AreaRewardInfoList;
}

/// <summary>A step of a tier.</summary>
public sealed class PeakArenaSubClassInfo
{
    /// <summary>Number of the step, starting at 1.</summary>
    public int SubId;
    /// <summary>Lowest number of points of this step.</summary>
    public short MinFra;
    /// <summary>Highest number of points of this step.</summary>
    public short MaxFra;
    /// <summary>Rewards for reaching the step.</summary>
    public List<ArenaRewardInfo> AreaRewardInfoList;
}
