namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of events, special offers, and weekly and monthly cards.</summary>
public sealed partial class ActivityInfoMgr
{
    private const int _weeklyCardMallId = 37;
    private const int _monthlyCardMallId = 38;

    public ActivityInfo _ActivityInfo = SchemeTable.Read<ActivityInfo>();

    /// <summary>
    /// The type of special offer for a player who lacks an item. The keys are item ids. A negative id stands for a resource, such as -1 for gold.
    /// </summary>
    private Dictionary<int, int>? Item_TrigerTypeList;

    /// <summary>Returns the event of a new player's first seven days; null for an unknown id.</summary>
    public SevenActivityInfo? GetSevenActivityInfo(int ActivityId) => _ActivityInfo.SevenActivityInfoList.GetValueOrDefault(ActivityId);

    public int GetSevenActivityDayCount(int ActivityId) => GetSevenActivityInfo(ActivityId)?.DayQuestList.Count ?? 0;

    /// <summary>Returns the gift that players can buy for gems on a day of the event and later; null if there is none.</summary>
    /// <param name="DayId">Index of the day, from 0.</param>
    public SevenDayGiftInfo? GetSevenDayGiftInfo(int ActivityId, int DayId) => GetSevenActivityInfo(ActivityId)?.DayGiftList.ElementAtOrDefault(DayId);

    /// <summary>Returns the rewards for completing all quests of a day. The entry after the last day is for the quests of all days.</summary>
    /// <param name="DayId">Index of the day, from 0.</param>
    public QuestRewardList? GetQuestRewardList(int ActivityId, int DayId) =>
        GetSevenActivityInfo(ActivityId)?.DayRewardList.ElementAtOrDefault(DayId);

    /// <summary>Returns the gifts for the player's first top-up. One becomes available each day.</summary>
    public List<QuestRewardList> GetFirstChargeReward() => _ActivityInfo.aFirstChargeInfo.FirstChargeRewardList;

    /// <summary>Returns a gift from the mall. Despite the name, the gift needn't be daily.</summary>
    public DailyGiftInfo? GetDailyGiftInfo(int GiftId) => _ActivityInfo.DailyGiftInfoList.GetValueOrDefault(GiftId);

    /// <summary>Returns a special offer, which is made for a short time when something happens in the game.</summary>
    public TrigerGiftInfo? GetTrigerGiftInfo(int GiftId) => _ActivityInfo.TrigerGiftInfoList.GetValueOrDefault(GiftId);

    /// <summary>Returns the type of special offer for a player who lacks this item or resource; 0 if there is none.</summary>
    /// <param name="ItemId">Id of the item. A negative id stands for a resource, such as -1 for gold.</param>
    public int GetTrigerType(int ItemId)
    {
        if (Item_TrigerTypeList == null)
        {
            Item_TrigerTypeList = [];
            foreach (var gift in _ActivityInfo.TrigerGiftInfoList.Values)
            {
                if ((TrigerType)gift.TrigerGiftType is TrigerType.ItemNotEnough or TrigerType.CurrencyNotEnough)
                {
                    var sign = (TrigerType)gift.TrigerGiftType == TrigerType.ItemNotEnough ? 1 : -1;
                    Item_TrigerTypeList.TryAdd(sign * gift.Value3, gift.TrigerGiftType); // Value3 is what the player lacks
                }
            }
        }
        return Item_TrigerTypeList.GetValueOrDefault(ItemId);
    }

    /// <summary>Returns the rewards of the weekly card, one entry for each day.</summary>
    public List<DailyCycleCardInfo> GetWeeklyCardList() => _ActivityInfo.DailyCycleCardList.FindAll(card => card.MallId == _weeklyCardMallId);

    /// <summary>Returns the rewards of the monthly card, one entry for each day.</summary>
    public List<DailyCycleCardInfo> GetMonthlyCardList() => _ActivityInfo.DailyCycleCardList.FindAll(card => card.MallId == _monthlyCardMallId);

    /// <summary>Returns the rewards that a weekly or monthly card brings on one of its days, from 1; null after the last day.</summary>
    /// <param name="MallId">Id of the card's offer in the mall.</param>
    public DailyCycleCardInfo? GetDailyCycleCardInfo(int MallId, int Days) =>
        _ActivityInfo.DailyCycleCardList.Find(card => card.MallId == MallId && card.Days == Days);

    /// <summary>Returns the gifts that a new player can claim some time after the first login.</summary>
    public List<OnlineRewardInfo> GetOnlineRewardInfoList() => _ActivityInfo.OnlineRewardInfoList;

    /// <summary>Returns the event with gifts for drawing heroes.</summary>
    public HeroSummonActivity GetHeroSummonActivityInfo() => _ActivityInfo.aHeroSummonActivity;

    /// <summary>Returns the funds, which the player buys for gems and which pay back gems every day.</summary>
    public IsLandFundActivity GetIsLandFundActivityInfo() => _ActivityInfo.aIsLandFundActivity;

    /// <summary>Returns the legends event, in which a hero offers to join for gems.</summary>
    public DiamondLegendActivity GetDiamondLegendActivity() => _ActivityInfo.aDiamondLegendActivity;

    /// <summary>Returns a hero who can offer to join in the event of <see cref="GetDiamondLegendActivity"/>.</summary>
    /// <param name="listId">Id of the hero.</param>
    public DiamondLegendInfo? GetDiamondLegendInfo(int listId) =>
        _ActivityInfo.aDiamondLegendActivity._DiamondLegendInfoList.GetValueOrDefault(listId);

    /// <summary>Returns the event that lends a guest hero to the player.</summary>
    public LimitHeroInfo? GetLimitHeroInfo(int Id) => _ActivityInfo.LimitHeroList.GetValueOrDefault(Id);

    /// <summary>Returns an event with gifts for raising the stars of a certain hero. <see cref="Activity_HeroRewardInfoMgr"/> has the gifts.</summary>
    public HeroRewardInfo? GetHeroRewardInfo(int Id) => _ActivityInfo.HeroRewardList.GetValueOrDefault(Id);

    /// <summary>Returns the current event with gifts for raising this hero's stars, or null.</summary>
    public HeroRewardInfo? GetHeroRewardInfo_ByHeroId(int HeroId)
    {
        var now = (long)SysMgr.GetInstance().GetUTCTime();
        foreach (var reward in _ActivityInfo.HeroRewardList.Values)
        {
            if (reward.MarkId == HeroId) // in this table, MarkId is the hero's id
            {
                var start = UITools.GetInstance().ToServerTime(reward.StartTime, "yyyy-MM-dd HH:mm:ss"); // despite the method's name, in UTC
                if (start <= now && now < start + (reward.Duration * SysMgr.SecondsADay))
                {
                    return reward;
                }
            }
        }
        return null;
    }
}
