namespace Vantor.Data.Scheme.Info;

/// <summary>Table of all limited offers, such as the events of the first days, gifts, cards, funds, top-up rewards and guest heroes.</summary>
[Table("Activity.txt")]
public sealed class ActivityInfo
{
    /// <summary>Keyed by event id.</summary>
    public Dictionary<int, SevenActivityInfo> SevenActivityInfoList;
    public FirstChargeInfo aFirstChargeInfo;
    /// <summary>Keyed by gift id.</summary>
    public Dictionary<int, DailyGiftInfo> DailyGiftInfoList;
    /// <summary>Keyed by gift id.</summary>
    public Dictionary<int, TrigerGiftInfo> TrigerGiftInfoList;
    public List<DailyCycleCardInfo> DailyCycleCardList;
    public HeroSummonActivity aHeroSummonActivity;
    /// <summary>The sale of funds, which pay gems back every day.</summary>
    public IsLandFundActivity aIsLandFundActivity;
    /// <summary>The event in which the player visits a race (a people of the game) to meet a hero.</summary>
    public DiamondLegendActivity aDiamondLegendActivity;
    /// <summary>Rewards for the gems that the player tops up in one day.</summary>
    public DailyStoredActivity aDailyStoredActivity;
    /// <summary>Rewards for the number of days on which the player tops up.</summary>
    public ContinuStoredActivity aContinuStoredActivity;
    /// <summary>Rewards for the total that the player tops up during the event.</summary>
    public GrandTotalStoredActivity aGrandTotalStoredActivity;
    /// <summary>Gifts that a player can claim some time after the first login.</summary>
    public List<OnlineRewardInfo> OnlineRewardInfoList;
    /// <summary>Events with guest heroes, keyed by event id.</summary>
    public Dictionary<int, LimitHeroInfo> LimitHeroList;
    /// <summary>Events with gifts for players whose hero has enough stars, keyed by event id.</summary>
    public Dictionary<int, HeroRewardInfo> HeroRewardList;
}

/// <summary>An event of seven days. Each day has quests, rewards for completing them, and a gift to buy.</summary>
public sealed class SevenActivityInfo
{
    /// <summary>Duration in seconds.</summary>
    public int Duration;
    /// <summary>The quests of each day. <see cref="DayRewardList"/> and <see cref="DayGiftList"/> have the same order.</summary>
    public List<SevenDayQuestInfo> DayQuestList;
    /// <summary>The rewards for completing all quests of a day. One more entry at the end is for completing the quests of all days.</summary>
    public List<QuestRewardList> DayRewardList;
    public List<SevenDayGiftInfo> DayGiftList;
}

/// <summary>The quests for one day of an event of seven days.</summary>
public sealed class SevenDayQuestInfo
{
    [RowOf(typeof(QuestInfoList))] public List<int> QuestIdList;
}

/// <summary>The gift that players can buy on one day of an event of seven days.</summary>
public sealed class SevenDayGiftInfo
{
    [ItemId] public int ItemId;
    public int Num;
    /// <summary>Price in gems.</summary>
    public int Gem;
}

/// <summary>The gifts for the player's first top-up, one entry per day.</summary>
public sealed class FirstChargeInfo
{
    /// <summary>The rewards of each day, beginning with the day of the top-up.</summary>
    public List<QuestRewardList> FirstChargeRewardList;
}

/// <summary>A gift in the mall. Most gifts can be bought again after a day, a week or a month.</summary>
public sealed class DailyGiftInfo
{
    /// <summary>Always equal to <see cref="MallId"/>. It isn't the gift id by which this table is keyed.</summary>
    public int Id;
    /// <summary>The offer that sells the gift for money: its id in <see cref="MallInfoList._Mall_GiftDailyInfoList"/>; 0 or less if there is none.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>
    /// The kind of gift: 1 daily and free, 901 daily for gems, 999 starter set. Also 7 weekly and 30 monthly, which the mall doesn't show yet.
    /// </summary>
    public int GiftType;
    /// <summary>Maximum number of purchases: in a day, a week or a month, depending on <see cref="GiftType"/>; in total for starter sets.</summary>
    public int LimitNum;
    /// <summary>What the gift contains. For gifts that are sold for money, the offer in the mall counts instead.</summary>
    public List<QuestReward> ItemLsit;
    /// <summary>For gifts sold for money: the value that the player sees, in percent of the price.</summary>
    public short OffValue;
    [TextId] public int NameId;
    /// <summary>Price in gems; 0 if the gift is free or sold for money.</summary>
    public int Price;
    /// <summary>Not used: the mall chooses its pictures without this number.</summary>
    [Unread] public int Icon;
    [Unread] public int banner;
    /// <summary>The raid tier whose players can get the gift, from 1. Not used for gifts sold for money.</summary>
    public int LimitLv;
}

/// <summary>A gift that is offered for a short time when something happens in the game.</summary>
public sealed class TrigerGiftInfo
{
    /// <summary>Id of the gift in <see cref="MallInfoList._Mall_TrigerGiftBagInfoList"/>, not the gift id by which this table is keyed.</summary>
    public int Id;
    /// <summary>The advantage shown to the player: how much more the gift is worth than gems for the same price, in percent.</summary>
    public short OffValue;
    [TextId] public int DescId;
    /// <summary>Seconds until the offer expires.</summary>
    public int Duration;
    /// <summary>What triggers the offer: a value of <see cref="TrigerType"/>.</summary>
    public int TrigerGiftType;
    /// <summary>The level that triggers the offer, or the item or resource type that is missing, depending on <see cref="TrigerGiftType"/>.</summary>
    public int Value3;
}

/// <summary>The rewards for one day of a weekly or monthly card.</summary>
public sealed class DailyCycleCardInfo
{
    /// <summary>Id of the offer in the mall for a player's first card of this kind. The first weekly card is free.</summary>
    public int FirstMallId;
    /// <summary>Id of the card's offer in the mall: 37 for weekly cards, 38 for monthly ones.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>Day of the card, starting at 1.</summary>
    public short Days;
    public List<QuestReward> RewardList;
}

/// <summary>The event that rewards a player for drawing heroes.</summary>
public sealed class HeroSummonActivity
{
    /// <summary>Duration in days.</summary>
    public int Duration;
    /// <summary>The day on which the event begins. Day 1 is the day of the player's first login.</summary>
    public int StartTime;
    public List<HeroSummonInfo> _HeroSummonInfoList;
}

/// <summary>The reward for drawing heroes a number of times.</summary>
public sealed class HeroSummonInfo
{
    /// <summary>Number of this reward, starting at 1.</summary>
    public int List;
    /// <summary>Number of draws needed.</summary>
    public int PumpCount;
    /// <summary>Not used: the page has the same text for all rewards, with the number of draws.</summary>
    [Unread][TextId] public int TaskNameId;
    public List<QuestReward> RewardList;
}

/// <summary>The sale of funds. The player pays for a fund once, in gems, and gets gems back every day.</summary>
public sealed class IsLandFundActivity
{
    /// <summary>Days added to <see cref="Duration"/>. The sale always begins on the day of the player's first login.</summary>
    public int StartTime;
    /// <summary>Length of the sale in days, to which <see cref="StartTime"/> is added.</summary>
    public int Duration;
    public Dictionary<int, IslandFundInfo> _IslandFundInfoList;
}

/// <summary>A fund, with its price and what it pays back.</summary>
public sealed class IslandFundInfo
{
    /// <summary>Id of the fund.</summary>
    [RowId] public int List;
    /// <summary>Gems that the player gets back each day.</summary>
    public int DailyReturnGem;
    /// <summary>Number of days on which the fund pays.</summary>
    public int ReturnDay;
    [TextId] public int FundName;
    /// <summary>Not used: the page shows the number of days instead.</summary>
    [Unread][TextId] public int FundDesc;
    /// <summary>Price in gems.</summary>
    public int Price;
}

/// <summary>The event in which the player pays a gem to visit a race (a people). A hero offers to join for gems.</summary>
public sealed class DiamondLegendActivity
{
    /// <summary>Duration in days. On the last day, no visit can begin.</summary>
    public int Duration;
    /// <summary>The day on which the event begins. Day 1 is the day of the player's first login.</summary>
    public int StartTime;
    public Dictionary<int, DiamondLegendInfo> _DiamondLegendInfoList;
}

/// <summary>A hero whom the player can meet during a visit, with the price for which the hero joins.</summary>
public sealed class DiamondLegendInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    /// <summary>Not used: the hero is only sold for gems.</summary>
    [Unread][RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>How likely the player meets this hero, compared to the other heroes.</summary>
    public int Value1;
    /// <summary>Price of the hero. Only the first entry counts, in gems.</summary>
    public List<QuestReward> ExchangeList;
}

/// <summary>Rewards for the gems that the player tops up in one day.</summary>
public sealed class DailyStoredActivity
{
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public string StartTime;
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public string CloseTime;
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public short Duration;
    public List<DailyStoredInfo> _List;
}

/// <summary>The reward for topping up a number of gems in one day.</summary>
public sealed class DailyStoredInfo
{
    /// <summary>Day of the event, starting at 1.</summary>
    public short StoredDay;
    /// <summary>Number of gems that the player must top up on the day.</summary>
    public int Condition;
    public List<QuestReward> RewardList;
}

/// <summary>Rewards for the number of days on which the player tops up.</summary>
public sealed class ContinuStoredActivity
{
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public string StartTime;
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public string CloseTime;
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public short Duration;
    public List<ContinuStoredInfo> _List;
}

/// <summary>The reward for a number of days on which the player tops up.</summary>
public sealed class ContinuStoredInfo
{
    /// <summary>1 for the gift that each further day brings, 2 for an additional, larger one after some days.</summary>
    public short Type;
    /// <summary>Number of days on which the player must top up.</summary>
    public short StoredDay;
    public List<QuestReward> RewardList;
}

/// <summary>Rewards for the total that the player tops up during the event.</summary>
public sealed class GrandTotalStoredActivity
{
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public string StartTime;
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public string CloseTime;
    /// <summary>Not used: a new event begins each week.</summary>
    [Unread] public short Duration;
    public List<GrandTotalStoredInfo> _List;
}

/// <summary>The reward for a total number of gems that the player tops up.</summary>
public sealed class GrandTotalStoredInfo
{
    /// <summary>Number of gems that the player must top up.</summary>
    public int Condition;
    public List<QuestReward> RewardList;
}

/// <summary>A gift that a player can claim some time after the first login.</summary>
public sealed class OnlineRewardInfo
{
    /// <summary>Seconds after the first login from which the gift can be claimed.</summary>
    public int Time;
    public List<QuestReward> RewardList;
}

/// <summary>An event in which the player can invite a guest hero, who stays for some days.</summary>
public sealed class LimitHeroInfo
{
    [RowId] public int Id;
    /// <summary>Id of the hero.</summary>
    [RowOf(typeof(HeroInfoList))] public int MarkId;
    [TextId] public int Name;
    [TextId] public int Desc;
    /// <summary>Days from the event's first day to its last one, for the dates on the screen. The guest can stay for a shorter or longer time.</summary>
    public short Duration;
    /// <summary>
    /// Start of the event in the server's time zone, for the dates on the screen, for example "2026-01-31 10:00:00". Empty if the dates depend on when
    /// the server ends the event.
    /// </summary>
    public string StartTime;
    /// <summary>The expedition stage that the player must have won.</summary>
    public int ExpStage;
    /// <summary>Name of the background picture, without ".png".</summary>
    public string BackGround;
    /// <summary>Name of the hero's picture, without ".png".</summary>
    public string HeroIcon;
    /// <summary>Moves the hero's picture to the right, in canvas units.</summary>
    public int IconPosx;
    /// <summary>Moves the hero's picture up, in canvas units.</summary>
    public int IconPosy;
}

/// <summary>An event with free and premium gifts for players whose hero has enough stars.</summary>
public sealed class HeroRewardInfo
{
    [RowId] public int Id;
    /// <summary>Id of the hero.</summary>
    [RowOf(typeof(HeroInfoList))] public int MarkId;
    [TextId] public int Name;
    [TextId] public int Desc;
    /// <summary>Duration in days.</summary>
    public short Duration;
    /// <summary>Start of the event in the server's time zone, for example "2026-01-31 10:00:00".</summary>
    public string StartTime;
    /// <summary>The expedition stage that the player must have won.</summary>
    public int ExpStage;
    /// <summary>Name of the picture on the page, without ".png". Empty for the hero's large picture.</summary>
    public string BackGround;
}
