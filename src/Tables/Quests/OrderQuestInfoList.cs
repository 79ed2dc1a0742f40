namespace Vantor.Data.Scheme.Info;

/// <summary>Bounties: quests on which heroes are sent away for a time.</summary>
[Table("rewardorder.txt")]
public sealed class OrderQuestInfoList
{
    public Dictionary<int, OrderQuestInfo> _List;
}

public sealed class OrderQuestInfo
{
    [RowId] public int Id;
    /// <summary>1 to 5.</summary>
    public int Quality;
    [TextId] public int Name;
    [TextId] public int Desc1;
    /// <summary>Heroes that it takes.</summary>
    public int HeroNum;
    /// <summary>The stars asked for.</summary>
    public short Rank;
    /// <summary>How many of the heroes must have them.</summary>
    public short RankNum;
    /// <summary>The race asked for in each place.</summary>
    public List<byte> HeroRace;
    /// <summary>Seconds until the heroes are back.</summary>
    public int TimeLimit;
    public List<QuestReward> Reward;
}
