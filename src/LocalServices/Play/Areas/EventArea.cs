using GmInterface;
using OperatingActivitiesMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The publisher's events of each week: a check-in, a market, and rewards for daily quests, spent gems and top-ups. These rewards have steps: numbers that
/// the player has to reach.
/// </summary>
internal sealed class EventArea : Area
{
    /// <summary>TypeId of the event that rewards the points of daily quests.</summary>
    private const int _dailyPointsType = 1;

    public EventArea(Session session)
        : base(session)
    {
        // The request's Type is the player's language.
        On<MSG_REQUEST_OPERATING_ACTIVITIES_LOAD_CONFIG>(request =>
            Send(new MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG { Type = request.Type, ActivitiesConfig = EventsIn(request.Type) }));
        On<MSG_REQUEST_OPERATING_ACTIVITIES_LOAD>(_ => Send(new MSG_RESP_OPERATING_ACTIVITIES_LOAD
        {
            ActivitiesStatus = { Events.Elems.ToDictionary(static elem => elem.Key, elem => StateOf(elem.Value)) },
        }));
        On<MSG_REQUEST_OA_REFRESH>(_ =>
        {
            Send(new MSG_RESP_OA_REFRESH());
            SendClaimableCounts();
        });
        On<MSG_REQUEST_OA_CHECKIN_OPERATION>(request =>
        {
            var result = CheckIn(request);
            Send(new MSG_RESP_OA_CHECKIN_OPERATION { RetCode = (int)result, Type = request.Type, Id = request.Id, Index = request.Index, Status = StatusOf(request.Index) });
        });
        On<MSG_REQUEST_OA_EXCHANGE_OPERATION>(request =>
        {
            var result = Trade(request);
            Send(new MSG_RESP_OA_EXCHANGE_OPERATION { RetCode = (int)result, Type = request.Type, Id = request.Id, SlotId = request.SlotId, UsedNum = Week.Trades.GetValueOrDefault(request.SlotId) });
        });
        On<MSG_REQUEST_QUESTS_GOT_REWARDS>(request =>
        {
            var result = Claim(request);
            Send(new MSG_RESP_QUESTS_GOT_REWARDS { RetCode = (int)result, Type = request.Type, Id = request.Id, SlotId = request.SlotId, Status = OA_QUESTS_STATUS.OaqsGot });
        });
        EventWeeks.ProgressChanged += SendClaimableCounts;
        // The handler returns the unclaimed rewards, which are then sent by mail.
        EventWeeks.WeekEnded += week => FindUnclaimed(week).ToList().SelectMany(step => TakeRewards(week, step));
    }

    /// <summary>What the player has done in the current week. Reading this property begins a new week if the last one has ended.</summary>
    private EventWeek Week => EventWeeks.Current;

    public override void Enter() => SendClaimableCounts();

    /// <summary>Tells the client how many rewards the player can claim in each event.</summary>
    private void SendClaimableCounts()
    {
        var notice = new MSG_NOTICE_OA_STATUS();
        foreach (var (id, activity) in Events.Elems)
        {
            var state = StateOf(activity);
            if (state.CheckIn != null)
            {
                notice.CheckInSlots.Add(id, new CHECKIN_LOGIN_SLOTS { Id = id, RewardsCount = state.CheckIn.Days.Count(static day => day.Status == OAD_STATUS.OadAvailable) });
            }
            else if (state.Quests != null)
            {
                notice.QuestsSlots.Add(id, new QUESTS_STATUS_SLOTS { Id = id, RewardsCount = state.Quests.Slots.Values.Count(static step => step.Status == OA_QUESTS_STATUS.OaqsCompletion) });
            }
        }
        Send(notice);
    }

    /// <summary>This week's events. The event for the points of daily quests is left out until the player has daily quests.</summary>
    private OPERATING_ACTIVITIES Events
    {
        get
        {
            var events = Calendar.Shared.Events.Clone();
            var begin = (ulong)((Week.Begin * ServerClock.SecondsADay) - (ServerClock.TimeZone * ServerClock.SecondsAnHour)); // in UTC
            events.Decoration = (uint)((Week.Begin / EventWeeks.Days % 2) + 1); // two looks alternate from week to week
            foreach (var activity in events.Elems.Values.ToList())
            {
                activity.Decoration = events.Decoration;
                activity.StartTime = begin;
                activity.EndTime = begin + (EventWeeks.Days * ServerClock.SecondsADay) - 1; // so that players see the last day, not the day after it
                if (activity.Quests is { TypeId: _dailyPointsType } && !Features.IsOpen(Tables, Player, Feature.DailyQuests))
                {
                    events.Elems.Remove(activity.Id);
                }
            }
            return events;
        }
    }

    private OPERATING_ACTIVITIES EventsIn(LANGUAGE_TYPE language)
    {
        var events = Events;
        foreach (var activity in events.Elems.Values)
        {
            activity.Title = Tables.GetText((int)language, int.Parse(activity.Title));
        }
        return events;
    }

    private OPERATING_ACTIVITIES_ELEMS? Find(uint id) => Events.Elems.GetValueOrDefault(id);

    /// <summary>Returns what the player has done in an event.</summary>
    private OA_SLOTS StateOf(OPERATING_ACTIVITIES_ELEMS activity)
    {
        var state = new OA_SLOTS { Id = activity.Id, Type = activity.Type };
        switch (activity.ArgsCase)
        {
            case OPERATING_ACTIVITIES_ELEMS.ArgsOneofCase.CheckIn:
                state.CheckIn = new OA_CHECKIN { Days = { activity.CheckIn.Days.Select((_, day) => new OA_DAYS { Index = (uint)day, Status = StatusOf((uint)day) }) } };
                break;
            case OPERATING_ACTIVITIES_ELEMS.ArgsOneofCase.Exchange:
                state.Exchange = new OA_EXCHANGE { Slots = { Week.Trades.ToDictionary(static trade => trade.Key, static trade => new OA_EXCHANGE_SLOTS { SlotId = trade.Key, UsedNum = trade.Value }) } };
                break;
            case OPERATING_ACTIVITIES_ELEMS.ArgsOneofCase.Quests:
                state.Quests = new OA_QUESTS { Slots = { activity.Quests.Slots.Values.ToDictionary(static step => step.SlotId, step => new OA_QUESTS_SLOTS { SlotId = step.SlotId, CurNum = (uint)ProgressOf(step, Week), Status = StatusOf(step) }) } };
                break;
        }
        return state;
    }

    private OAD_STATUS StatusOf(uint dayIndex)
    {
        var todayIndex = Clock.Today - Week.Begin;
        if (Week.Days.Contains(dayIndex))
        {
            return OAD_STATUS.OadGot;
        }
        if (dayIndex == todayIndex)
        {
            return OAD_STATUS.OadAvailable;
        }
        return dayIndex < todayIndex ? OAD_STATUS.OadDisabled : OAD_STATUS.OadUnavailable; // missed, or still to come
    }

    private OA_QUESTS_STATUS StatusOf(ACTIVITIES_QUESTS_SLOTS step)
    {
        if (Week.ClaimedSteps.Contains(step.SlotId))
        {
            return OA_QUESTS_STATUS.OaqsGot;
        }
        return ProgressOf(step, Week) >= step.CompletionNum ? OA_QUESTS_STATUS.OaqsCompletion : OA_QUESTS_STATUS.OaqsProgress;
    }

    private long ProgressOf(ACTIVITIES_QUESTS_SLOTS step, EventWeek week) => step.Type switch
    {
        QUESTS_TYPE.QtConsume => week.GemsSpent,
        QUESTS_TYPE.QtRecharge => week.TopUps.Values.Sum(),
        _ => Purse.Amount(ResourceType.RT_DailyRank), // the points of today's quests
    };

    /// <summary>
    /// Returns the unclaimed rewards for a day's points, and marks them as claimed. If a new week has already begun, returns nothing, because the old
    /// week's rewards have been sent.
    /// </summary>
    /// <param name="day">The day that has ended, in days of the server clock.</param>
    public IEnumerable<List<QuestReward>> EndDay(long day)
    {
        var week = Player.Events; // not Week, which would begin the next week if this day was the last one
        if (day < week.Begin || day >= week.Begin + EventWeeks.Days)
        {
            yield break;
        }
        foreach (var step in FindUnclaimed(week).Where(static step => step.Type == QUESTS_TYPE.QtDaily).ToList())
        {
            yield return [.. TakeRewards(week, step)];
        }
    }

    /// <summary>Marks the reward of a step as claimed, and returns it.</summary>
    private static IReadOnlyCollection<QuestReward> TakeRewards(EventWeek week, ACTIVITIES_QUESTS_SLOTS step)
    {
        week.ClaimedSteps.Add(step.SlotId);
        return Calendar.ToRewards(step.RewardsItem, step.RewardsRes);
    }

    /// <summary>Returns the steps that were reached in a week and not claimed.</summary>
    private IEnumerable<ACTIVITIES_QUESTS_SLOTS> FindUnclaimed(EventWeek week) =>
        from activity in Calendar.Shared.Events.Elems.Values
        where activity.Quests != null
        from step in activity.Quests.Slots.Values
        where !week.ClaimedSteps.Contains(step.SlotId) && ProgressOf(step, week) >= step.CompletionNum
        select step;

    /// <summary>Gives the check-in reward of a day. A missed day costs gems.</summary>
    private OperatingActivitiesRetCode CheckIn(MSG_REQUEST_OA_CHECKIN_OPERATION request)
    {
        if (Find(request.Id)?.CheckIn is not { } checkIn)
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_Id_Not_Exist;
        }
        if (request.Index >= checkIn.Days.Count)
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_DaysIndexTooLarge;
        }
        var isMissed = request.Operation == OA_CHECK_IN_OPERATION.OacioReplenishSign;
        if (StatusOf(request.Index) != (isMissed ? OAD_STATUS.OadDisabled : OAD_STATUS.OadAvailable))
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_Invalid_Status;
        }
        if (isMissed && !Purse.Pay(ResourceType.RT_Gem, (int)checkIn.ReplenishSign))
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_LackMoney;
        }
        Week.Days.Add(request.Index);
        var day = checkIn.Days[(int)request.Index];
        Purse.Gain(Calendar.ToRewards(day.Item, day.Res));
        return OperatingActivitiesRetCode.Msg_Error_OA_None;
    }

    /// <summary>Exchanges items for others. Most trades can only be made a few times a week.</summary>
    private OperatingActivitiesRetCode Trade(MSG_REQUEST_OA_EXCHANGE_OPERATION request)
    {
        if (Find(request.Id)?.Exchange?.Slots.GetValueOrDefault(request.SlotId) is not { } trade)
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_InvalidSlotId;
        }
        var used = Week.Trades.GetValueOrDefault(request.SlotId);
        if (trade.LimitNum != 0 && used >= trade.LimitNum)
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_NoAvalableTimes;
        }
        if (!Purse.Pay(Calendar.ToRewards(trade.RequiredItem, trade.RequiredRes)))
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_LackItem;
        }
        Week.Trades[request.SlotId] = used + 1;
        Purse.Gain(Calendar.ToRewards(trade.GainItem, trade.GainRes));
        return OperatingActivitiesRetCode.Msg_Error_OA_None;
    }

    private OperatingActivitiesRetCode Claim(MSG_REQUEST_QUESTS_GOT_REWARDS request)
    {
        if (Find(request.Id)?.Quests?.Slots.GetValueOrDefault(request.SlotId) is not { } step)
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_InvalidSlotId;
        }
        if (StatusOf(step) != OA_QUESTS_STATUS.OaqsCompletion)
        {
            return OperatingActivitiesRetCode.Msg_Error_OA_Invalid_Status;
        }
        Purse.Gain(TakeRewards(Week, step));
        return OperatingActivitiesRetCode.Msg_Error_OA_None;
    }
}
