namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the kingdom orders: quests on which heroes are sent away for some time.</summary>
[Table("rewardorder.txt")]
public sealed class OrderQuestInfoList
{
    public Dictionary<int, OrderQuestInfo> _List;
}

/// <summary>An order that players can send heroes on.</summary>
public sealed class OrderQuestInfo
{
    [RowId] public int Id;
    /// <summary>Quality of the order, from 1 to 5.</summary>
    public int Quality;
    [TextId] public int Name;
    [TextId] public int Desc1;
    /// <summary>Number of heroes that the order needs.</summary>
    public int HeroNum;
    /// <summary>Number of stars required. At least <see cref="RankNum"/> of the heroes must have them.</summary>
    public short Rank;
    /// <summary>Number of heroes who must have the stars in <see cref="Rank"/>.</summary>
    public short RankNum;
    /// <summary>The required races, one for each hero.</summary>
    public List<byte> HeroRace;
    /// <summary>Seconds until the heroes return.</summary>
    public int TimeLimit;
    public List<QuestReward> Reward;
}
