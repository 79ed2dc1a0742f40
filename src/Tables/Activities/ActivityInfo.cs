namespace Vantor.Data.Scheme.Info;

/// <summary>Everything that is on offer for a limited time: seven-day events, daily and triggered gifts, cycle cards, top-up events, limited heroes.</summary>
[Table("Activity.txt")]
public sealed class ActivityInfo
{
    /// <summary>By activity id.</summary>
    public Dictionary<int, SevenActivityInfo> SevenActivityInfoList;
    public FirstChargeInfo aFirstChargeInfo;
    public Dictionary<int, DailyGiftInfo> DailyGiftInfoList;
    public Dictionary<int, TrigerGiftInfo> TrigerGiftInfoList;
    public List<DailyCycleCardInfo> DailyCycleCardList;
    public HeroSummonActivity aHeroSummonActivity;
    public IsLandFundActivity aIsLandFundActivity;
    public DiamondLegendActivity aDiamondLegendActivity;
    public DailyStoredActivity aDailyStoredActivity;
    public ContinuStoredActivity aContinuStoredActivity;
    public GrandTotalStoredActivity aGrandTotalStoredActivity;
    public List<OnlineRewardInfo> OnlineRewardInfoList;
    public Dictionary<int, LimitHeroInfo> LimitHeroList;
    public Dictionary<int, HeroRewardInfo> HeroRewardList;
}

/// <summary>Seven days of quests, rewards and a gift to buy.</summary>
public sealed class SevenActivityInfo
{
    /// <summary>Seconds.</summary>
    public int Duration;
    /// <summary>One entry a day, as in the two lists below.</summary>
    public List<SevenDayQuestInfo> DayQuestList;
    /// <summary>For all quests of a day. One more at the end is for all days.</summary>
    public List<QuestRewardList> DayRewardList;
    public List<SevenDayGiftInfo> DayGiftList;
}

public sealed class SevenDayQuestInfo
{
    [RowOf(typeof(QuestInfoList))] public List<int> QuestIdList;
}

public sealed class SevenDayGiftInfo
{
    [ItemId] public int ItemId;
    public int Num;
    /// <summary>The price.</summary>
    public int Gem;
}

/// <summary>Rewards for the first purchase, day by day.</summary>
public sealed class FirstChargeInfo
{
    public List<QuestRewardList> FirstChargeRewardList;
}

/// <summary>A gift that is bought again and again.</summary>
public sealed class DailyGiftInfo
{
    /// <summary>Its row among the daily gifts of the mall.</summary>
    public int Id;
    /// <summary>The offer in the mall that sells it, below 1 for none.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>How long its purchases count: 1 a day, 7 a week, 30 a month.</summary>
    public int GiftType;
    /// <summary>Purchases within that time.</summary>
    public int LimitNum;
    public List<QuestReward> ItemLsit;
    /// <summary>By how many percent it is worth more than the gems for the same price.</summary>
    public short OffValue;
    [TextId] public int NameId;
    /// <summary>Gems, 0 for a free gift.</summary>
    public int Price;
    public int Icon;
    public int banner;
    public int LimitLv;
}

/// <summary>An offer that some event in the game sets off.</summary>
public sealed class TrigerGiftInfo
{
    /// <summary>Its row among the gift bags of the mall.</summary>
    public int Id;
    /// <summary>By how many percent it is worth more than the gems for the same price.</summary>
    public short OffValue;
    [TextId] public int DescId;
    /// <summary>Seconds that the offer stands.</summary>
    public int Duration;
    /// <summary>A <see cref="TrigerType"/>.</summary>
    public int TrigerGiftType;
    /// <summary>For a shortage: the item or the resource that is short.</summary>
    public int Value3;
}

/// <summary>One day of a weekly or monthly card.</summary>
public sealed class DailyCycleCardInfo
{
    /// <summary>The mall row through which the card sells the first time.</summary>
    public int FirstMallId;
    /// <summary>37 for weekly cards, 38 for monthly ones.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>The day of the card, from 1.</summary>
    public short Days;
    public List<QuestReward> RewardList;
}

/// <summary>Rewards for drawing heroes.</summary>
public sealed class HeroSummonActivity
{
    /// <summary>Days.</summary>
    public int Duration;
    public int StartTime;
    public List<HeroSummonInfo> _HeroSummonInfoList;
}

public sealed class HeroSummonInfo
{
    /// <summary>Its place in the list, from 1.</summary>
    public int List;
    /// <summary>Draws needed.</summary>
    public int PumpCount;
    [TextId] public int TaskNameId;
    public List<QuestReward> RewardList;
}

/// <summary>Gems paid now that come back day by day.</summary>
public sealed class IsLandFundActivity
{
    /// <summary>The day on which it opens; day 1 is the day of registration.</summary>
    public int StartTime;
    /// <summary>Days.</summary>
    public int Duration;
    public Dictionary<int, IslandFundInfo> _IslandFundInfoList;
}

public sealed class IslandFundInfo
{
    [RowId] public int List;
    /// <summary>Gems a day.</summary>
    public int DailyReturnGem;
    /// <summary>Days that it pays.</summary>
    public int ReturnDay;
    [TextId] public int FundName;
    [TextId] public int FundDesc;
    /// <summary>Gems.</summary>
    public int Price;
}

/// <summary>A draw for a legend hero.</summary>
public sealed class DiamondLegendActivity
{
    /// <summary>Days.</summary>
    public int Duration;
    /// <summary>The day on which it opens; day 1 is the day of registration.</summary>
    public int StartTime;
    public Dictionary<int, DiamondLegendInfo> _DiamondLegendInfoList;
}

public sealed class DiamondLegendInfo
{
    [RowId][RowOf(typeof(HeroInfoList))] public int HeroId;
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>The hero's weight in the draw.</summary>
    public int Value1;
    /// <summary>The first entry is the price in gems.</summary>
    public List<QuestReward> ExchangeList;
}

/// <summary>Rewards for topping up on a day.</summary>
public sealed class DailyStoredActivity
{
    public string StartTime;
    public string CloseTime;
    public short Duration;
    public List<DailyStoredInfo> _List;
}

public sealed class DailyStoredInfo
{
    public short StoredDay;
    public int Condition;
    public List<QuestReward> RewardList;
}

/// <summary>Rewards for topping up on several days in a row.</summary>
public sealed class ContinuStoredActivity
{
    public string StartTime;
    public string CloseTime;
    public short Duration;
    public List<ContinuStoredInfo> _List;
}

public sealed class ContinuStoredInfo
{
    public short Type;
    public short StoredDay;
    public List<QuestReward> RewardList;
}

/// <summary>Rewards for all top-ups together.</summary>
public sealed class GrandTotalStoredActivity
{
    public string StartTime;
    public string CloseTime;
    public short Duration;
    public List<GrandTotalStoredInfo> _List;
}

public sealed class GrandTotalStoredInfo
{
    public int Condition;
    public List<QuestReward> RewardList;
}

/// <summary>A gift for new players who stay a while.</summary>
public sealed class OnlineRewardInfo
{
    /// <summary>Seconds after registration.</summary>
    public int Time;
    public List<QuestReward> RewardList;
}

/// <summary>A hero who can be had for a time.</summary>
public sealed class LimitHeroInfo
{
    [RowId] public int Id;
    /// <summary>The hero.</summary>
    [RowOf(typeof(HeroInfoList))] public int MarkId;
    [TextId] public int Name;
    [TextId] public int Desc;
    /// <summary>Days.</summary>
    public short Duration;
    /// <summary>As in "2026-01-31 10:00:00".</summary>
    public string StartTime;
    /// <summary>The expedition stage with which it opens.</summary>
    public int ExpStage;
    /// <summary>A picture.</summary>
    public string BackGround;
    public string HeroIcon;
    public int IconPosx;
    public int IconPosy;
}

/// <summary>The time in which a hero's reward track runs.</summary>
public sealed class HeroRewardInfo
{
    [RowId] public int Id;
    /// <summary>The hero.</summary>
    [RowOf(typeof(HeroInfoList))] public int MarkId;
    [TextId] public int Name;
    [TextId] public int Desc;
    /// <summary>Days.</summary>
    public short Duration;
    /// <summary>As in "2026-01-31 10:00:00", in the server's time zone.</summary>
    public string StartTime;
    /// <summary>The expedition stage with which it opens.</summary>
    public int ExpStage;
    public string BackGround;
}
