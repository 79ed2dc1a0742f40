namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the free and premium gifts that players get when certain heroes have enough stars.</summary>
[Table("HeroReward.txt")]
public sealed class Activity_HeroRewardInfoList
{
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, Activity_HeroRewardInfo> _List;
}

/// <summary>The gifts that players get when one hero has enough stars.</summary>
public sealed class Activity_HeroRewardInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>The product that unlocks the premium gifts: its id in <see cref="MallInfoList._Mall_HeroRewardList"/>.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<Activity_HeroRewardLevelInfo> LevelList;
}

/// <summary>The free and the premium gift for a number of stars.</summary>
public sealed class Activity_HeroRewardLevelInfo
{
    /// <summary>Number of this entry, starting at 1.</summary>
    public byte ListId;
    /// <summary>Number of stars that the hero must have.</summary>
    public short HeroRank;
    public List<QuestReward> FreeReward;
    public List<QuestReward> PayReward;
}
