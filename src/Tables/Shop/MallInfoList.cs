namespace Vantor.Data.Scheme.Info;

/// <summary>Table of what the mall sells for gems or money.</summary>
[Table("Mall.txt")]
public sealed class MallInfoList
{
    /// <summary>Resources that are sold for gems.</summary>
    public Dictionary<int, Mall_ResInfo> _Mall_ResInfoList;
    /// <summary>Packs of gems.</summary>
    public Dictionary<int, Mall_ProductInfo> _Mall_ProductInfoList;
    /// <summary>Sets of goods that are sold for money.</summary>
    public Dictionary<int, Mall_GiftDailyInfo> _Mall_GiftDailyInfoList;
    /// <summary>Special offers.</summary>
    public Dictionary<int, Mall_TrigerGiftBagInfo> _Mall_TrigerGiftBagInfoList;
    /// <summary>Weekly and monthly cards.</summary>
    public Dictionary<int, Mall_DailyCycleCardInfo> _Mall_DailyCycleCardInfoList;
    /// <summary>The premium rewards of the passes.</summary>
    public Dictionary<int, Mall_BattlePassInfo> _Mall_BattlePassInfoList;
    /// <summary>The premium gifts for player levels.</summary>
    public Dictionary<int, Mall_LordLvGiftInfo> _Mall_LordLvGiftInfoList;
    /// <summary>The products that unlock the premium gifts for a hero's stars. Of their rows, only the product code and the description are used.</summary>
    public Dictionary<int, Mall_ProductInfo> _Mall_HeroRewardList;
}

/// <summary>A resource that is sold for gems.</summary>
public sealed class Mall_ResInfo
{
    [RowId] public int Id;
    /// <summary>Type of the resource, here as a positive number: 1 gold, 3 crystal.</summary>
    [ItemId] public int ResId;
    /// <summary>Amount of the resource as a share of the storage capacity, in ten-thousandths; -1 to fill the storage.</summary>
    public int ResPre;
    public int Icon;
}

/// <summary>A product that is sold for money: a pack of gems, or what unlocks the premium gifts for a hero's stars.</summary>
public sealed class Mall_ProductInfo
{
    [RowId] public int Id;
    /// <summary>Number of gems that the player gets.</summary>
    public short Token;
    /// <summary>Additional gems when the player buys this pack for the first time.</summary>
    public short TokenFirst;
    public int Icon;
    [TextId] public int Desc;
    /// <summary>Code of the product in the app store.</summary>
    public int pc_id;
}

/// <summary>A set of goods that is sold for money.</summary>
public sealed class Mall_GiftDailyInfo
{
    [RowId] public int Id;
    /// <summary>Code of the product in the app store.</summary>
    public int pc_id;
    /// <summary>The items that the player gets.</summary>
    public List<QuestReward> AwardItem;
    /// <summary>The resources that the player gets.</summary>
    public List<QuestReward> AwardRes;
    public int Icon;
    [TextId] public int Desc;
}

/// <summary>A special offer that is sold for money.</summary>
public sealed class Mall_TrigerGiftBagInfo
{
    [RowId] public int Id;
    /// <summary>Code of the product in the app store.</summary>
    public int pc_id;
    /// <summary>The items that the player gets.</summary>
    public List<QuestReward> AwardItem;
    /// <summary>The resources that the player gets.</summary>
    public List<QuestReward> AwardRes;
}

/// <summary>A weekly or monthly card that is sold for money.</summary>
public sealed class Mall_DailyCycleCardInfo
{
    [RowId] public int Id;
    /// <summary>Gems for each day, as shown on the card.</summary>
    public short Token;
    [Unread] public short TokenFirst;
    /// <summary>Gems right after the purchase, as shown on the card. Unlike in other rows, this isn't the id of a text.</summary>
    public int Desc;
    /// <summary>The card's value in percent of its price, as shown on the card. Unlike in other rows, this isn't an icon.</summary>
    public int Icon;
    /// <summary>Code of the product in the app store.</summary>
    public int pc_id;
}

/// <summary>The premium rewards of a pass, which are sold for money.</summary>
public sealed class Mall_BattlePassInfo
{
    [RowId] public int Id;
    /// <summary>Code of the product in the app store.</summary>
    public int pc_id;
}

/// <summary>The premium gifts for player levels, which are sold for money.</summary>
public sealed class Mall_LordLvGiftInfo
{
    [RowId] public int Id;
    /// <summary>Code of the product in the app store.</summary>
    public int pc_id;
}
