namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the reward tracks of heroes. Each track has free and paid rewards for the hero's stars.</summary>
[Table("HeroReward.txt")]
public sealed class Activity_HeroRewardInfoList
{
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, Activity_HeroRewardInfo> _List;
}

/// <summary>The reward track of a hero.</summary>
public sealed class Activity_HeroRewardInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>The product that unlocks the paid rewards: its id in <see cref="MallInfoList._Mall_HeroRewardList"/>.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<Activity_HeroRewardLevelInfo> LevelList;
}

/// <summary>A level of a reward track: a number of stars, with a free and a paid reward.</summary>
public sealed class Activity_HeroRewardLevelInfo
{
    /// <summary>Number of the level, starting at 1.</summary>
    public byte ListId;
    /// <summary>Number of stars that the hero must have.</summary>
    public short HeroRank;
    public List<QuestReward> FreeReward;
    public List<QuestReward> PayReward;
}
