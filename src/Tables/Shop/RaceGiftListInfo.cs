namespace Vantor.Data.Scheme.Info;

/// <summary>The draws for heroes by race: prices, daily limit and rewards for drawing often.</summary>
[Table("RaceGift.txt")]
public sealed class RaceGiftListInfo
{
    /// <summary>Draws a day.</summary>
    public int DayNum;
    public List<RaceGiftInfo> _List;
    /// <summary>By rising number of draws.</summary>
    public List<DrawReward> DrawRewardList;
}

public sealed class RaceGiftInfo
{
    public int GiftId;
    /// <summary>Gems for one draw; 0 when only items pay.</summary>
    public int GiftCostValue;
    /// <summary>Gems for ten.</summary>
    public int TenGetCostValue;
    /// <summary>The player level needed.</summary>
    public int GiftUnlockLevel;
    /// <summary>The item that pays for a draw instead.</summary>
    [ItemId] public int CostItemId;
    public int CostItemCount;
}

public sealed class DrawReward
{
    /// <summary>Draws needed.</summary>
    public int DrawNum;
    public List<QuestReward> DrawRewardItemList;
}
