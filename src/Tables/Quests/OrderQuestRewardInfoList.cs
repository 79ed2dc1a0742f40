namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the player's prestige levels: how many kingdom orders each level offers, and of which quality.</summary>
[Table("rewardlist.txt")]
public sealed class OrderQuestRewardInfoList
{
    /// <summary>Keyed by prestige level.</summary>
    public Dictionary<int, OrderQuestRewardInfo> _List;
}

/// <summary>A level of the player's prestige.</summary>
public sealed class OrderQuestRewardInfo
{
    [RowId] public short Lv;
    /// <summary>Number of orders that the player must complete at the previous level to reach this one.</summary>
    public short Num1;
    /// <summary>Minimum quality of the orders that count towards <see cref="Num1"/>.</summary>
    public short QualityLimit;
    /// <summary>Number of times per day that the player can pay for new orders.</summary>
    public short dailyPayNum;
    /// <summary>Price of the first paid refresh of a day, in gems.</summary>
    public short PayCost;
    /// <summary>Gems by which the price rises with each refresh of the day.</summary>
    public short AddCost;
    /// <summary>Qualities of the offered orders, one entry for each order.</summary>
    public List<short> QualityList;
}
