namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ActivityInfoMgr
{
    /// <param name="DayId">Index of the day, from 0. The activity must have this day.</param>
    public SevenDayQuestInfo? GetSevenDayQuestInfo(int ActivityId, int DayId) => GetSevenActivityInfo(ActivityId)?.DayQuestList[DayId];

    /// <summary>Returns the id of the daily gift that is sold under this code of the store, or -1.</summary>
    public int GetDailyGiftIdByPcId(string PcId)
    {
        var mallId = SchemeMgr.singleton.GetMallInfoMgr().GetDailyGiftId(PcId);
        return KeyOf(_ActivityInfo.DailyGiftInfoList, gift => gift.Id == mallId);
    }

    /// <summary>Returns the id of the triggered gift that is sold under this code of the store, or -1.</summary>
    public int GetTrigerGiftIdByPcId(string PcId)
    {
        var mallId = SchemeMgr.singleton.GetMallInfoMgr().GetTrigerGiftId(PcId);
        return KeyOf(_ActivityInfo.TrigerGiftInfoList, gift => gift.Id == mallId);
    }

    /// <summary>Returns the first card in the table that is valid for more days, or null.</summary>
    public DailyCycleCardInfo? GetDailyCycleCardInfo_Next(int MallId, int Days) =>
        _ActivityInfo.DailyCycleCardList.Find(card => card.MallId == MallId && card.Days > Days);

    public DailyStoredActivity GetDailyStoredActivity() => _ActivityInfo.aDailyStoredActivity;

    public ContinuStoredActivity GetContinuStoredActivity() => _ActivityInfo.aContinuStoredActivity;

    public GrandTotalStoredActivity GetGrandTotalStoredActivity() => _ActivityInfo.aGrandTotalStoredActivity;

    public IslandFundInfo? GetIslandFundInfo(int listId) => _ActivityInfo.aIsLandFundActivity._IslandFundInfoList.GetValueOrDefault(listId);

    /// <summary>Returns the id of a hero's first reward activity, or 0.</summary>
    public int GetHeroReward_ActivityId(int HeroId) => _ActivityInfo.HeroRewardList.FirstOrDefault(reward => reward.Value.MarkId == HeroId).Key;

    /// <summary>Whether this stage of the expedition unlocks a limited hero.</summary>
    public bool HasLimitHero(int CurStage) => _ActivityInfo.LimitHeroList.Values.Any(hero => hero.ExpStage == CurStage);

    /// <summary>Whether this stage of the expedition unlocks the reward activity of a hero.</summary>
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
