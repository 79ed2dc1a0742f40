namespace Vantor.Data.Scheme.Info;

/// <summary>How many bounties there are at each bounty level, and of which quality.</summary>
[Table("rewardlist.txt")]
public sealed class OrderQuestRewardInfoList
{
    /// <summary>By bounty level.</summary>
    public Dictionary<int, OrderQuestRewardInfo> _List;
}

public sealed class OrderQuestRewardInfo
{
    [RowId] public short Lv;
    /// <summary>To reach this level: bounties done...</summary>
    public short Num1;
    /// <summary>...of this quality.</summary>
    public short QualityLimit;
    /// <summary>Paid refreshes a day.</summary>
    public short dailyPayNum;
    /// <summary>Gems for the first of them.</summary>
    public short PayCost;
    /// <summary>Gems more for each one after it.</summary>
    public short AddCost;
    /// <summary>The qualities on offer.</summary>
    public List<short> QualityList;
}
