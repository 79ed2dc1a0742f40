namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the activities that run for a limited time.</summary>
public sealed partial class ActivityInfoMgr
{
    private const int _weeklyCardMallId = 37;
    private const int _monthlyCardMallId = 38;

    public ActivityInfo _ActivityInfo = SchemeTable.Read<ActivityInfo>();

    private Dictionary<int, int>? Item_TrigerTypeList;

    public SevenActivityInfo? GetSevenActivityInfo(int ActivityId) => _ActivityInfo.SevenActivityInfoList.GetValueOrDefault(ActivityId);

    public int GetSevenActivityDayCount(int ActivityId) => GetSevenActivityInfo(ActivityId)?.DayQuestList.Count ?? 0;

    public SevenDayGiftInfo? GetSevenDayGiftInfo(int ActivityId, int DayId) => GetSevenActivityInfo(ActivityId)?.DayGiftList.ElementAtOrDefault(DayId);

    public QuestRewardList? GetQuestRewardList(int ActivityId, int DayId) =>
        GetSevenActivityInfo(ActivityId)?.DayRewardList.ElementAtOrDefault(DayId);

    public List<QuestRewardList> GetFirstChargeReward() => _ActivityInfo.aFirstChargeInfo.FirstChargeRewardList;

    public DailyGiftInfo? GetDailyGiftInfo(int GiftId) => _ActivityInfo.DailyGiftInfoList.GetValueOrDefault(GiftId);

    public TrigerGiftInfo? GetTrigerGiftInfo(int GiftId) => _ActivityInfo.TrigerGiftInfoList.GetValueOrDefault(GiftId);

    /// <summary>Returns the type of gift that is offered when the player lacks this item, or 0.</summary>
    /// <param name="ItemId">Id of the item; for a currency, its negative number.</param>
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
                    Item_TrigerTypeList.TryAdd(sign * gift.Value3, gift.TrigerGiftType);
                }
            }
        }
        return Item_TrigerTypeList.GetValueOrDefault(ItemId);
    }

    public List<DailyCycleCardInfo> GetWeeklyCardList() => _ActivityInfo.DailyCycleCardList.FindAll(card => card.MallId == _weeklyCardMallId);

    public List<DailyCycleCardInfo> GetMonthlyCardList() => _ActivityInfo.DailyCycleCardList.FindAll(card => card.MallId == _monthlyCardMallId);

    public DailyCycleCardInfo? GetDailyCycleCardInfo(int MallId, int Days) =>
        _ActivityInfo.DailyCycleCardList.Find(card => card.MallId == MallId && card.Days == Days);

    public List<OnlineRewardInfo> GetOnlineRewardInfoList() => _ActivityInfo.OnlineRewardInfoList;

    public HeroSummonActivity GetHeroSummonActivityInfo() => _ActivityInfo.aHeroSummonActivity;

    public IsLandFundActivity GetIsLandFundActivityInfo() => _ActivityInfo.aIsLandFundActivity;

    public DiamondLegendActivity GetDiamondLegendActivity() => _ActivityInfo.aDiamondLegendActivity;

    public DiamondLegendInfo? GetDiamondLegendInfo(int listId) =>
        _ActivityInfo.aDiamondLegendActivity._DiamondLegendInfoList.GetValueOrDefault(listId);

    public LimitHeroInfo? GetLimitHeroInfo(int Id) => _ActivityInfo.LimitHeroList.GetValueOrDefault(Id);

    public HeroRewardInfo? GetHeroRewardInfo(int Id) => _ActivityInfo.HeroRewardList.GetValueOrDefault(Id);

    /// <summary>Returns the event with a reward track for this hero that is running now, or null.</summary>
    public HeroRewardInfo? GetHeroRewardInfo_ByHeroId(int HeroId)
    {
        var now = (long)SysMgr.GetInstance().GetUTCTime();
        foreach (var reward in _ActivityInfo.HeroRewardList.Values)
        {
            if (reward.MarkId == HeroId)
            {
                var start = UITools.GetInstance().ToServerTime(reward.StartTime, "yyyy-MM-dd HH:mm:ss");
                if (start <= now && now < start + (reward.Duration * SysMgr.SecondsADay))
                {
                    return reward;
                }
            }
        }
        return null;
    }
}
