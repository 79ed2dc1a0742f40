namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ActivityInfoMgr
{
    /// <param name="DayId">Index of the day, from 0. The event must have this day.</param>
    public SevenDayQuestInfo? GetSevenDayQuestInfo(int ActivityId, int DayId) => GetSevenActivityInfo(ActivityId)?.DayQuestList[DayId];

    /// <summary>Returns the id of the gift with this product code of the store, or -1. Despite the name, the gift needn't be daily.</summary>
    public int GetDailyGiftIdByPcId(string PcId)
    {
        var mallId = SchemeMgr.singleton.GetMallInfoMgr().GetDailyGiftId(PcId);
        return KeyOf(_ActivityInfo.DailyGiftInfoList, gift => gift.Id == mallId); // gift.Id is the id in the table of the mall
    }

    /// <summary>Returns the id of the special offer with this product code of the store, or -1.</summary>
    public int GetTrigerGiftIdByPcId(string PcId)
    {
        var mallId = SchemeMgr.singleton.GetMallInfoMgr().GetTrigerGiftId(PcId);
        return KeyOf(_ActivityInfo.TrigerGiftInfoList, gift => gift.Id == mallId); // gift.Id is the id in the table of the mall
    }

    /// <summary>Returns the rewards of a weekly or monthly card for the next day, or null if the current day is the last.</summary>
    /// <param name="MallId">Id of the card's offer in the mall.</param>
    /// <param name="Days">The current day of the card, from 1.</param>
    public DailyCycleCardInfo? GetDailyCycleCardInfo_Next(int MallId, int Days) =>
        _ActivityInfo.DailyCycleCardList.Find(card => card.MallId == MallId && card.Days > Days);

    /// <summary>Returns the event with rewards for the gems that the player tops up in one day.</summary>
    public DailyStoredActivity GetDailyStoredActivity() => _ActivityInfo.aDailyStoredActivity;

    /// <summary>Returns the event with rewards for the number of days on which the player tops up.</summary>
    public ContinuStoredActivity GetContinuStoredActivity() => _ActivityInfo.aContinuStoredActivity;

    /// <summary>Returns the event with rewards for all gems that the player tops up during the event.</summary>
    public GrandTotalStoredActivity GetGrandTotalStoredActivity() => _ActivityInfo.aGrandTotalStoredActivity;

    /// <summary>Returns a fund, which the player buys for gems and which pays back gems every day.</summary>
    public IslandFundInfo? GetIslandFundInfo(int listId) => _ActivityInfo.aIsLandFundActivity._IslandFundInfoList.GetValueOrDefault(listId);

    /// <summary>Returns the id of the first event with gifts for raising this hero's stars, or 0.</summary>
    public int GetHeroReward_ActivityId(int HeroId) => _ActivityInfo.HeroRewardList.FirstOrDefault(reward => reward.Value.MarkId == HeroId).Key;

    /// <summary>Whether this stage of the expedition unlocks a guest hero, who stays with the player for a limited time.</summary>
    public bool HasLimitHero(int CurStage) => _ActivityInfo.LimitHeroList.Values.Any(hero => hero.ExpStage == CurStage);

    /// <summary>Whether this stage of the expedition unlocks an event with gifts for raising a hero's stars.</summary>
    public bool HasHeroReward(int CurStage) => _ActivityInfo.HeroRewardList.Values.Any(reward => reward.ExpStage == CurStage);

    private static int KeyOf<T>(Dictionary<int, T> gifts, Func<T, bool> matches)
    {
        foreach (var (id, gift) in gifts)
        {
            if (matches(gift))
            {
                return id;
            }
        }
        return -1;
    }
}
