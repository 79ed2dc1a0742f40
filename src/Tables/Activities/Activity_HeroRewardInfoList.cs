namespace Vantor.Data.Scheme.Info;

/// <summary>The reward track of each hero who has one, free and paid.</summary>
[Table("HeroReward.txt")]
public sealed class Activity_HeroRewardInfoList
{
    /// <summary>By hero id.</summary>
    public Dictionary<int, Activity_HeroRewardInfo> _List;
}

public sealed class Activity_HeroRewardInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    [RowOf(typeof(MallInfoList))] public int MallId;
    public List<Activity_HeroRewardLevelInfo> LevelList;
}

public sealed class Activity_HeroRewardLevelInfo
{
    /// <summary>Counted from 1.</summary>
    public byte ListId;
    /// <summary>The stars that the hero must have.</summary>
    public short HeroRank;
    public List<QuestReward> FreeReward;
    public List<QuestReward> PayReward;
}
