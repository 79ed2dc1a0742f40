using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>Weekly gifts for purchases in the store. Amounts are what the purchases are worth in gems.</summary>
internal sealed class TopUpArea : Area
{
    // Ids of the three events.
    private const int _dailyAmountEvent = 101;
    private const int _purchaseDaysEvent = 102;
    private const int _weeklyTotalEvent = 103;

    public TopUpArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ACTIVITY_INFO>(_ => Send(new MSG_RESP_ACTIVITY_INFO { ActivityDatas = { All } }));
        On<MSG_REQUEST_ACTIVITY_PROGRESS_GET_REWARD>(request => Send(new MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD
        {
            RetCode = (int)Claim(request.ActivityId, request.ListId),
            ActivityId = request.ActivityId,
            ListId = request.ListId,
        }));
        EventWeeks.ProgressChanged += () => Send(new MSG_NOTICE_ACTIVITY_STATUS { MapActivityStatus = { GiftsByEvent.Keys.ToDictionary(static id => id, StatusOf) } });
        EventWeeks.WeekEnded += TakeUnclaimed;
    }

    private IEnumerable<ST_ACTIVITY_DATA> All => GiftsByEvent.Select(eventGifts => new ST_ACTIVITY_DATA
    {
        ActivityId = eventGifts.Key,
        ActivityType = (int)ACTIVITY_TYPE.AtDailyRecharge + eventGifts.Key - _dailyAmountEvent, // the three types are in the order of the ids
        StartTime = EventWeeks.PeriodInSeconds.Begin,
        Duration = EventWeeks.Days,
        ActivityCfgs = { eventGifts.Value.Select(static gift => gift.ToMessage()) },
        ActivityStatus = StatusOf(eventGifts.Key),
    });

    /// <summary>The gifts of each event, by the event's id.</summary>
    private Dictionary<int, List<Gift>> GiftsByEvent
    {
        get
        {
            var table = Tables.Get<ActivityInfo>();
            return new()
            {
                [_dailyAmountEvent] = [.. table.aDailyStoredActivity._List.Select(static (row, index) => new Gift(index + 1, row.StoredDay, row.Condition, row.RewardList))],
                [_purchaseDaysEvent] = [.. table.aContinuStoredActivity._List.Select(static (row, index) => new Gift(index + 1, row.Type, row.StoredDay, row.RewardList))],
                [_weeklyTotalEvent] = [.. table.aGrandTotalStoredActivity._List.Select(static (row, index) => new Gift(index + 1, DayOrKind: 0, row.Condition, row.RewardList))],
            };
        }
    }

    public override void Enter() => Send(new MSG_DBSERVER_ACTIVITY_INFO { ActivityDatas = { All } });

    /// <summary>Returns the player's progress in an event: an amount, or the number of days with a purchase.</summary>
    /// <param name="day">The day whose amount to return, from 1. Ignored if the event counts the whole week.</param>
    private static int ProgressOf(EventWeek week, int id, int day) => id switch
    {
        _dailyAmountEvent => week.TopUps.GetValueOrDefault(day - 1),
        _purchaseDaysEvent => week.TopUps.Count,
        _ => week.TopUps.Values.Sum(),
    };

    private static bool IsClaimable(EventWeek week, int id, Gift gift) =>
        ProgressOf(week, id, gift.DayOrKind) >= gift.Goal && (week.Claims.GetValueOrDefault(id) & (1UL << gift.Number)) == 0;

    /// <summary>Marks a gift as claimed, and returns its rewards.</summary>
    private static List<QuestReward> TakeRewards(EventWeek week, int id, Gift gift)
    {
        week.Claims[id] = week.Claims.GetValueOrDefault(id) | (1UL << gift.Number);
        return gift.Rewards;
    }

    /// <summary>Marks the unclaimed gifts of an ended week as claimed, and returns their rewards.</summary>
    private IEnumerable<QuestReward> TakeUnclaimed(EventWeek week) =>
        from eventGifts in GiftsByEvent
        from gift in eventGifts.Value
        where IsClaimable(week, eventGifts.Key, gift)
        from reward in TakeRewards(week, eventGifts.Key, gift)
        select reward;

    private ST_ACTIVITY_STATUS StatusOf(int id)
    {
        var today = (int)(Clock.Today - EventWeeks.Current.Begin);
        return new()
        {
            Progress = (uint)ProgressOf(EventWeeks.Current, id, today + 1),
            RewardFlag = EventWeeks.Current.Claims.GetValueOrDefault(id),
            Param = id == _purchaseDaysEvent ? EventWeeks.Current.TopUps.GetValueOrDefault(today) : 0, // what today's purchases are worth in gems
        };
    }

    /// <summary>Gives a gift. Gifts for the amount in one day can only be claimed on that day.</summary>
    private ActivityRetCode Claim(int id, int number)
    {
        var gift = GiftsByEvent.GetValueOrDefault(id)?.Find(gift => gift.Number == number);
        if (gift == null || !IsClaimable(EventWeeks.Current, id, gift) || (id == _dailyAmountEvent && gift.DayOrKind != Clock.Today - EventWeeks.Current.Begin + 1))
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        Purse.Gain(TakeRewards(EventWeeks.Current, id, gift));
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>A gift, and what the player must buy for it.</summary>
    /// <param name="Number">Number of the gift, from 1.</param>
    /// <param name="DayOrKind">
    /// In <see cref="_dailyAmountEvent"/>, the day on which the player must buy, from 1. In <see cref="_purchaseDaysEvent"/>, the kind of gift: 1 for
    /// purchases on one day, 2 for purchases on several days. Otherwise 0.
    /// </param>
    private sealed record Gift(int Number, int DayOrKind, int Goal, List<QuestReward> Rewards)
    {
        public ST_ACTIVITY_CFG ToMessage() => new()
        {
            List = Number,
            ListType = DayOrKind,
            Value1 = Goal.ToString(),
            Value2 = Format(Rewards.FindAll(static reward => reward.ItemId > 0)), // items
            Value3 = Format(Rewards.FindAll(static reward => reward.ItemId < 0)), // resources, whose ids are negative
        };

        private static string Format(List<QuestReward> rewards) => string.Join(';', rewards.Select(static reward => $"{Math.Abs(reward.ItemId)},{reward.Num}"));
    }
}
