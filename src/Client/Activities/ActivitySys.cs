using ActivityMsg;
using Vantor.Tools;

namespace Vantor.Sys.Activity;

/// <summary>
/// The system of check-ins and other events of which the server sends a list. Most limited-time events have systems of their own.
/// </summary>
public sealed partial class ActivitySys : Sys_Singleton<ActivitySys>, ISubSys
{
    private readonly List<ACTIVITY_ENTRY> _allActivity = [];

    /// <summary>The contents of the events that screens have requested, by event id.</summary>
    private readonly Dictionary<int, ACTIVITY_INFO> _activityInfoDic = [];

    /// <summary>Number of rewards in <see cref="accumulateRewards"/> that can be claimed now.</summary>
    private int _accumulateAvailable;

    public int activityCount => _allActivity.Count;

    /// <summary>When the list of events changes, in seconds of the server clock; 0 if no change is known.</summary>
    public long refreshTime { get; private set; }

    /// <summary>How often the player has logged in.</summary>
    public int loginTimes { get; private set; }

    /// <summary>Decides whether the event centre opens by itself. The player can limit that to once a day.</summary>
    public OnceADayShow OneDayShow { get; } = new("ShowActivityPanel", "ShowActivityPanel_NextTime");

    /// <summary>The monthly check-in's extra rewards, for certain total numbers of check-ins.</summary>
    public MSG_NOTICE_ACCUMULATE_REWARDS? accumulateRewards { get; private set; }

    /// <param name="id">Id of the event; -1 for any of this type.</param>
    public ACTIVITY_ENTRY? GetActivity(ACTIVITY_TYPE type, int id = -1) => _allActivity.Find(entry => entry.Type == type && (id == -1 || entry.Id == id));

    /// <summary>Returns the number of rewards that can be claimed now.</summary>
    public int GetCurRewardCount(ACTIVITY_TYPE type) =>
        (GetActivity(type)?.RewardsCount ?? 0) + (type == ACTIVITY_TYPE.AtCircularCheckin ? _accumulateAvailable : 0);

    public void RequestLoadActivityList() => Send(new MSG_REQUEST_ACTIVITY_LIST_LOAD());

    /// <summary>Requests the contents of an event, if there is one of this type.</summary>
    public void RequestLoadActivity(ACTIVITY_TYPE type)
    {
        if (GetActivity(type) is { } entry)
        {
            Send(new MSG_REQUEST_ACTIVITY_LOAD { Type = type, Id = entry.Id });
        }
    }

    /// <summary>Claims a reward of the event of this type.</summary>
    /// <param name="id">Id of the reward.</param>
    public void RequestGetRewards(ACTIVITY_TYPE type, int id)
    {
        if (GetActivity(type) is { } entry)
        {
            SendOnce<MSG_RESP_ACTIVITY_GET_REWARDS>(new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = type, Id = id, TypeId = entry.Id }); // TypeId is the event's id
        }
    }

    /// <summary>Claims one of the <see cref="accumulateRewards"/>.</summary>
    public void RequestGetAccumulateReward(uint id) => SendOnce<MSG_RESP_ACCUMULATE_GET_REWARDS>(new MSG_REQUEST_ACCUMULATE_GET_REWARDS { Id = id });

    /// <summary>Asks the server to update its list of events. The client then requests the new list.</summary>
    public void RequestActivityRefresh() => Send(new MSG_REQUEST_ACTIVITY_REFRESH());

    /// <summary>Clears the time of the next change, until the server sends another one.</summary>
    public void ResetTime() => refreshTime = 0;

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_ACTIVITY_LIST_LOAD.Parser, ON_MSG_RESP_ACTIVITY_LIST_LOAD);
        Hear(MSG_RESP_ACTIVITY_LOAD.Parser, ON_MSG_RESP_ACTIVITY_LOAD);
        Hear(MSG_RESP_ACTIVITY_GET_REWARDS.Parser, ON_MSG_RESP_ACTIVITY_GET_REWARDS);
        Hear(MSG_NOTICE_ACTIVITY_REFRESH.Parser, ON_MSG_NOTICE_ACTIVITY_REFRESH);
        Hear(MSG_RESP_ACTIVITY_REFRESH.Parser, ON_MSG_RESP_ACTIVITY_REFRESH);
        Hear(MSG_NOTICE_ACCUMULATE_REWARDS.Parser, ON_MSG_NOTICE_ACCUMULATE_REWARDS);
        Hear(MSG_RESP_ACCUMULATE_GET_REWARDS.Parser, ON_MSG_RESP_ACCUMULATE_GET_REWARDS);
        RegisterRewards();
        RegisterGifts();
    }

    /// <summary>Called when another player logs in. Clears values that the server doesn't always send.</summary>
    public void ClearPreviousPlayer()
    {
        (refreshTime, loginTimes, accumulateRewards, _accumulateAvailable) = (0, 0, null, 0);
        (FirstChargeInfo, OnlineRewardFlag) = (null, 0);
    }

    /// <summary>Clears everything that the server sends again at each login.</summary>
    public void Clear()
    {
        _allActivity.Clear();
        _activityInfoDic.Clear();
        _DailyGiftData.Clear();
        _TrigerGiftData.Clear();
        Offers.Clear();
    }

    private void ON_MSG_RESP_ACTIVITY_LIST_LOAD(MSG_RESP_ACTIVITY_LIST_LOAD reply)
    {
        Log.Info($"events: {reply.ActivityEntry}");
        _allActivity.Clear();
        _allActivity.AddRange(reply.ActivityEntry);
        Activity_LimitHeroSys.GetInstance().ReceiveActivity(reply);
        Post(SysMessageTypes.SMT_Activity_LoadList, activityCount);
    }

    private void ON_MSG_RESP_ACTIVITY_LOAD(MSG_RESP_ACTIVITY_LOAD reply)
    {
        Log.Info($"event, {(ActivityRetCode)reply.RetCode}: {reply.ActivityInfo}");
        if (reply.RetCode == 0)
        {
            _activityInfoDic[reply.ActivityInfo.Id] = reply.ActivityInfo;
            Post(SysMessageTypes.SMT_Activity_LoadActivity, 0, reply.ActivityInfo);
        }
    }

    private void ON_MSG_RESP_ACTIVITY_GET_REWARDS(MSG_RESP_ACTIVITY_GET_REWARDS reply)
    {
        Log.Info($"reward {reply.Id} of event {reply.TypeId}: {(ActivityRetCode)reply.RetCode}");
        if (reply.RetCode != 0 || !_activityInfoDic.TryGetValue(reply.TypeId, out var activity))
        {
            return;
        }
        var entry = GetActivity(reply.Type, reply.TypeId);
        if (activity.ActivityElem.FirstOrDefault(element => element.Id == reply.Id) is { } claimed)
        {
            claimed.RewardsStatus = REWARDS_STATUS.RsGot;
            if (entry != null)
            {
                entry.RewardsCount--;
            }
            Post(SysMessageTypes.SMT_Activity_GetRewards, reply.Id, reply.Type);
        }
        if (activity.ActivityElem.Count > 0 && activity.ActivityElem.All(static element => element.RewardsStatus == REWARDS_STATUS.RsGot))
        {
            // A check-in stays in the list while it has extra rewards to claim.
            if (entry != null && GetCurRewardCount(reply.Type) < 1)
            {
                _allActivity.Remove(entry);
                _activityInfoDic.Remove(reply.TypeId);
            }
            Post(SysMessageTypes.SMT_Activity_Completed, 0, reply.Type);
            RequestLoadActivityList();
        }
    }

    private void ON_MSG_RESP_ACTIVITY_REFRESH(MSG_RESP_ACTIVITY_REFRESH reply)
    {
        Log.Info($"the list of events is refreshed: {(ActivityRetCode)reply.RetCode}");
        RequestLoadActivityList();
    }

    private void ON_MSG_NOTICE_ACTIVITY_REFRESH(MSG_NOTICE_ACTIVITY_REFRESH notice)
    {
        (refreshTime, loginTimes) = (notice.ExpireAt, notice.LoginTimes);
        Post(SysMessageTypes.SMT_Activity_NoticeRefresh, notice.RewardsCount);
    }

    private void ON_MSG_NOTICE_ACCUMULATE_REWARDS(MSG_NOTICE_ACCUMULATE_REWARDS notice)
    {
        accumulateRewards = notice;
        _accumulateAvailable = notice.Fields.Values.Count(static reward => reward.State == REWARDS_STATUS.RsAvailable);
        Post(SysMessageTypes.SMT_Activity_NoticeAccumulateRewards);
    }

    private static void ON_MSG_RESP_ACCUMULATE_GET_REWARDS(MSG_RESP_ACCUMULATE_GET_REWARDS reply)
    {
        if (reply.RetCode == 0)
        {
            Post(SysMessageTypes.SMT_Activity_GetAccumulateRewards, (int)reply.Id);
        }
    }
}
