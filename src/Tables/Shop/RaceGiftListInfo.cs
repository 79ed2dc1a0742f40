namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the card draws by race.</summary>
[Table("RaceGift.txt")]
public sealed class RaceGiftListInfo
{
    /// <summary>Maximum number of draws per day.</summary>
    public int DayNum;
    public List<RaceGiftInfo> _List;
    /// <summary>The rewards, sorted by the number of draws required.</summary>
    public List<DrawReward> DrawRewardList;
}

/// <summary>A kind of card draws. All can bring heroes of any race, but most kinds prefer one race.</summary>
public sealed class RaceGiftInfo
{
    /// <summary>1 for draws that prefer no race. For all other draws, the number of the preferred race plus 1.</summary>
    public int GiftId;
    /// <summary>Price of one draw in gems; 0 if only items can pay for it.</summary>
    public int GiftCostValue;
    /// <summary>Price of ten draws in gems.</summary>
    public int TenGetCostValue;
    /// <summary>The player level required.</summary>
    public int GiftUnlockLevel;
    /// <summary>Id of the item that can pay for a draw instead of gems.</summary>
    [ItemId] public int CostItemId;
    /// <summary>Number of these items that one draw costs.</summary>
    public int CostItemCount;
}

/// <summary>The reward for a number of draws.</summary>
public sealed class DrawReward
{
    /// <summary>Number of draws required.</summary>
    public int DrawNum;
    public List<QuestReward> DrawRewardItemList;
}
