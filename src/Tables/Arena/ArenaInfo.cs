namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the showdown arena: its season, its tiers, and the rewards by rank.</summary>
[Table("Arena.txt")]
public sealed class ArenaInfo
{
    public ArenaBaseInfo BaseInfo;
    /// <summary>The tiers, starting with the lowest.</summary>
    public List<ArenaClassInfo> ArenaClassInfoList;
    /// <summary>The rewards by rank, starting with the best rank.</summary>
    public List<ArenaRankInfo> ArenaRankInfoList;
}

/// <summary>The rules of the showdown.</summary>
public sealed class ArenaBaseInfo
{
    /// <summary>Length of the season in days.</summary>
    public short Duration;
    /// <summary>Maximum number of challenges that a player can save up. Each battle costs one.</summary>
    public short MaxNum;
    /// <summary>Seconds until the player gets back one used challenge.</summary>
    public short AddTime;
    /// <summary>Maximum number of challenges that a player can buy per day.</summary>
    public short AddMax;
    /// <summary>Price of one challenge in gems.</summary>
    public short AddCost;
    /// <summary>The item that pays for one challenge instead of gems.</summary>
    [ItemId] public int AddItem;
}

/// <summary>A tier of the showdown. The code also calls a tier a class.</summary>
public sealed class ArenaClassInfo
{
    /// <summary>The steps of the tier.</summary>
    public List<ArenaSubClassInfo> SubList;
}

/// <summary>A step of a tier.</summary>
public sealed class ArenaSubClassInfo
{
    /// <summary>Lowest number of points of this step.</summary>
    public short MinFra;
    /// <summary>Highest number of points of this step.</summary>
    public short MaxFra;
    /// <summary>Rewards for winning a battle.</summary>
    public List<ArenaRewardInfo> winItem;
    /// <summary>Rewards for losing a battle.</summary>
    public List<ArenaRewardInfo> LostItem;
    /// <summary>Points that the player gains for a won battle.</summary>
    public short WinMon;
    /// <summary>Points that the player loses for a lost battle.</summary>
    public short LostMon;
    /// <summary>Rewards for reaching the step.</summary>
    public List<ArenaRewardInfo> AreaRewardInfoList;
}

/// <summary>A bracket (range of ranks) in the showdown, with its rewards.</summary>
public sealed class ArenaRankInfo
{
    /// <summary>The best rank of the range. The range ends before the next entry's best rank.</summary>
    public int MinRank;
    /// <summary>The rewards for each day of the season. The last entry also counts for all later days.</summary>
    public List<ArenaRankDayRewardInfo> DayRewardInfoList;
}

/// <summary>The reward for one day of the showdown, for a range of ranks.</summary>
public sealed class ArenaRankDayRewardInfo
{
    public List<ArenaRewardInfo> AreaRewardInfoList;
}
