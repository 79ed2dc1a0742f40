using ActivityMsg;

namespace Vantor.LocalServices;

/// <summary>
/// Two check-ins, which give a reward each day: one for new players (Week), and a monthly one. The monthly check-in also has gifts for certain numbers of
/// days.
/// </summary>
internal sealed class CheckInArea : Area
{
    public CheckInArea(Session session)
        : base(session)
    {
        // The list also has the guest heroes, including those whom the player has already invited.
        On<MSG_REQUEST_ACTIVITY_LIST_LOAD>(_ => Send(new MSG_RESP_ACTIVITY_LIST_LOAD { ActivityEntry = { OpenCheckIns.Select(ToEntry) }, ActivityLimitTime = { Session.GuestHeroes.Events } }));
        On<MSG_REQUEST_ACTIVITY_LOAD>(request => Send(Find(request.Type) is { } activity
            ? new MSG_RESP_ACTIVITY_LOAD { ActivityInfo = activity }
            : new MSG_RESP_ACTIVITY_LOAD { RetCode = (int)ActivityRetCode.Msg_Error_Activity_Invalid_Type }));
        On<MSG_REQUEST_ACTIVITY_GET_REWARDS>(request => Send(new MSG_RESP_ACTIVITY_GET_REWARDS
        {
            RetCode = (int)CheckIn(request.Type, request.Id),
            Type = request.Type,
            Id = request.Id,
            TypeId = request.TypeId,
        }));
        On<MSG_REQUEST_ACCUMULATE_GET_REWARDS>(request =>
        {
            Send(new MSG_RESP_ACCUMULATE_GET_REWARDS { RetCode = (int)TakeGift((int)request.Id), Id = request.Id });
            TellGifts();
        });
        On<MSG_REQUEST_ACTIVITY_REFRESH>(_ =>
        {
            Send(new MSG_RESP_ACTIVITY_REFRESH());
            Enter();
        });
    }

    /// <summary>The check-ins that are open to the player, with today's state of each reward.</summary>
    private IEnumerable<ACTIVITY_INFO> OpenCheckIns
    {
        get
        {
            if (Player.Week.Count < Calendar.Shared.Week.ActivityElem.Count || Player.Week.LastDay == Clock.Today)
            {
                yield return Describe(Calendar.Shared.Week, Player.Week);
            }
            yield return Describe(Calendar.Shared.Month, Player.Month);
        }
    }

    /// <summary>Gifts of the monthly check-in, by id. Each can be claimed after a certain number of days with a check-in.</summary>
    private Dictionary<int, AccumulateSignAwardInfo> Gifts => Tables.Get<AccumulateSignAwardInfoList>()._List;

    /// <summary>Tells the client which gifts can be claimed, and to ask again at the end of the day.</summary>
    public override void Enter()
    {
        RestartMonthlyCheckInIfFinished();
        Send(new MSG_NOTICE_ACTIVITY_REFRESH { ExpireAt = (Clock.Today + 1) * ServerClock.SecondsADay, LoginTimes = Player.Logins });
        TellGifts();
    }

    private static ACTIVITY_ENTRY ToEntry(ACTIVITY_INFO activity) => new()
    {
        Type = activity.Type,
        Id = activity.Id,
        RewardsCount = activity.ActivityElem.Count(static element => element.RewardsStatus == REWARDS_STATUS.RsAvailable),
    };

    /// <summary>Returns a check-in with the player's state of each reward.</summary>
    private ACTIVITY_INFO Describe(ACTIVITY_INFO activity, CheckIns progress)
    {
        var shown = activity.Clone();
        for (var i = 0; i < shown.ActivityElem.Count; i++)
        {
            shown.ActivityElem[i].Id = i + 1;
            shown.ActivityElem[i].RewardsStatus = progress.StateOf(i, Clock.Today);
        }
        return shown;
    }

    private ACTIVITY_INFO? Find(ACTIVITY_TYPE type) => OpenCheckIns.FirstOrDefault(activity => activity.Type == type);

    /// <summary>Gives a reward of a check-in, if it is today's.</summary>
    private ActivityRetCode CheckIn(ACTIVITY_TYPE type, int id)
    {
        if (Find(type)?.ActivityElem.FirstOrDefault(element => element.Id == id) is not { } element)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Id;
        }
        if (element.RewardsStatus != REWARDS_STATUS.RsAvailable)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        var progress = type == Calendar.Shared.Week.Type ? Player.Week : Player.Month;
        progress.Count = progress.Count + 1;
        progress.LastDay = Clock.Today;
        Purse.Gain(element.ItemData, element.ResourceData);
        TellGifts();
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    private REWARDS_STATUS StateOf(int gift)
    {
        if (Player.Month.Gifts.Contains(gift))
        {
            return REWARDS_STATUS.RsGot;
        }
        return Player.Month.Count >= Gifts[gift].Count ? REWARDS_STATUS.RsAvailable : REWARDS_STATUS.RsUnavailable;
    }

    private void TellGifts() => Send(new MSG_NOTICE_ACCUMULATE_REWARDS
    {
        Count = (uint)Player.Month.Count,
        Fields = { Gifts.Keys.ToDictionary(static gift => (uint)gift, gift => new ACCUMULATE_FIELD { Id = (uint)gift, State = StateOf(gift) }) },
    });

    private ActivityRetCode TakeGift(int gift)
    {
        if (!Gifts.TryGetValue(gift, out var info) || StateOf(gift) != REWARDS_STATUS.RsAvailable)
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Status;
        }
        Player.Month.Gifts.Add(gift);
        Purse.Gain(new QuestReward { ItemId = info.Reward.id, Num = info.Reward.num });
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    /// <summary>Starts the monthly check-in again on the day after its last reward was taken. Unclaimed gifts are sent by mail.</summary>
    private void RestartMonthlyCheckInIfFinished()
    {
        const int checkInGiftsText = 685004;
        const int unclaimedGiftsText = 685005;
        if (Player.Month.Count < Calendar.Shared.Month.ActivityElem.Count || Player.Month.LastDay == Clock.Today)
        {
            return;
        }
        var unclaimed = Gifts.Where(gift => StateOf(gift.Key) == REWARDS_STATUS.RsAvailable)
            .Select(static gift => new QuestReward { ItemId = gift.Value.Reward.id, Num = gift.Value.Reward.num }).ToList();
        if (unclaimed.Count > 0)
        {
            Mails.Send(checkInGiftsText, unclaimedGiftsText, unclaimed);
        }
        Player.Month = new CheckIns { LastDay = Player.Month.LastDay };
    }
}
