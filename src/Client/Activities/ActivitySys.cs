using ActivityMsg;
using Vantor.Tools;

namespace Vantor.Sys.Activity;

/// <summary>
/// The activities that the server runs: which there are, what those hold that a screen has asked for, and what can be claimed.
/// The check-ins are among them; gifts, play-time rewards and the first top-up have parts of their own.
/// </summary>
public sealed partial class ActivitySys : Sys_Singleton<ActivitySys>, ISubSys
{
    private Known _known = new();

    /// <summary>The server's second at which the list changes; 0 if it won't.</summary>
    public long refreshTime => _known.RefreshTime;

    /// <summary>How often the player has logged in.</summary>
    public int loginTimes => _known.LoginTimes;

    /// <summary>The activity centre opens by itself, at most once a day.</summary>
    public OnceADayShow OneDayShow { get; } = new("ShowActivityPanel", "ShowActivityPanel_NextTime");

    /// <summary>Rewards for the number of days on which the player has checked in.</summary>
    public MSG_NOTICE_ACCUMULATE_REWARDS? accumulateRewards => _known.AccumulateRewards;

    private int AccumulateAvailable => accumulateRewards?.Fields.Values.Count(static reward => reward.State == REWARDS_STATUS.RsAvailable) ?? 0;

    /// <param name="id">-1 for any of this type.</param>
    public ACTIVITY_ENTRY? GetActivity(ACTIVITY_TYPE type, int id = -1) => _known.Entries.Find(entry => entry.Type == type && (id == -1 || entry.Id == id));

    /// <summary>How many rewards can be claimed now.</summary>
    public int GetCurRewardCount(ACTIVITY_TYPE type) =>
        (GetActivity(type)?.RewardsCount ?? 0) + (type == ACTIVITY_TYPE.AtCircularCheckin ? AccumulateAvailable : 0);

    public void RequestLoadActivityList() => Send(new MSG_REQUEST_ACTIVITY_LIST_LOAD());

    /// <summary>Asks for what an activity holds, if there is one of this type.</summary>
    public void RequestLoadActivity(ACTIVITY_TYPE type)
    {
        if (GetActivity(type) is { } entry)
        {
            Send(new MSG_REQUEST_ACTIVITY_LOAD { Type = type, Id = entry.Id });
        }
    }

    /// <param name="id">The element of the activity.</param>
    public void RequestGetRewards(ACTIVITY_TYPE type, int id)
    {
        if (GetActivity(type) is { } entry)
        {
            SendOnce<MSG_RESP_ACTIVITY_GET_REWARDS>(new MSG_REQUEST_ACTIVITY_GET_REWARDS { Type = type, Id = id, TypeId = entry.Id });
        }
    }

    public void RequestGetAccumulateReward(uint id) => SendOnce<MSG_RESP_ACCUMULATE_GET_REWARDS>(new MSG_REQUEST_ACCUMULATE_GET_REWARDS { Id = id });

    /// <summary>The list has changed by now: asks for the new one, once.</summary>
    public void RequestActivityRefresh()
    {
        _known.RefreshTime = 0;
        Send(new MSG_REQUEST_ACTIVITY_REFRESH());
    }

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

    public void Clear() => _known = new();

    private void ON_MSG_RESP_ACTIVITY_LIST_LOAD(MSG_RESP_ACTIVITY_LIST_LOAD reply)
    {
        Log.Info($"activities: {reply.ActivityEntry}");
        _known.Entries.Clear();
        _known.Entries.AddRange(reply.ActivityEntry);
        Activity_LimitHeroSys.GetInstance().ReceiveActivity(reply);
        Post(SysMessageTypes.SMT_Activity_LoadList, _known.Entries.Count);
    }

    private void ON_MSG_RESP_ACTIVITY_LOAD(MSG_RESP_ACTIVITY_LOAD reply)
    {
        Log.Info($"activity, {(ActivityRetCode)reply.RetCode}: {reply.ActivityInfo}");
        if (reply.RetCode == 0)
        {
            _known.Contents[reply.ActivityInfo.Id] = reply.ActivityInfo;
            Post(SysMessageTypes.SMT_Activity_LoadActivity, 0, reply.ActivityInfo);
        }
    }

    private void ON_MSG_RESP_ACTIVITY_GET_REWARDS(MSG_RESP_ACTIVITY_GET_REWARDS reply)
    {
        Log.Info($"reward {reply.Id} of activity {reply.TypeId}: {(ActivityRetCode)reply.RetCode}");
        if (reply.RetCode != 0 || !_known.Contents.TryGetValue(reply.TypeId, out var activity))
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
        if (activity.ActivityElem.All(static element => element.RewardsStatus == REWARDS_STATUS.RsGot))
        {
            if (entry != null && GetCurRewardCount(reply.Type) < 1)
            {
                _known.Entries.Remove(entry);
                _known.Contents.Remove(reply.TypeId);
            }
            Post(SysMessageTypes.SMT_Activity_Completed, 0, reply.Type);
            RequestLoadActivityList();
        }
    }

    private void ON_MSG_RESP_ACTIVITY_REFRESH(MSG_RESP_ACTIVITY_REFRESH reply)
    {
        Log.Info($"the list of activities is refreshed: {(ActivityRetCode)reply.RetCode}");
        RequestLoadActivityList();
    }

    private void ON_MSG_NOTICE_ACTIVITY_REFRESH(MSG_NOTICE_ACTIVITY_REFRESH notice)
    {
        (_known.RefreshTime, _known.LoginTimes) = (notice.ExpireAt, notice.LoginTimes);
        Post(SysMessageTypes.SMT_Activity_NoticeRefresh, notice.RewardsCount);
    }

    private void ON_MSG_NOTICE_ACCUMULATE_REWARDS(MSG_NOTICE_ACCUMULATE_REWARDS notice)
    {
        _known.AccumulateRewards = notice;
        Post(SysMessageTypes.SMT_Activity_NoticeAccumulateRewards);
    }

    private static void ON_MSG_RESP_ACCUMULATE_GET_REWARDS(MSG_RESP_ACCUMULATE_GET_REWARDS reply)
    {
        if (reply.RetCode == 0)
        {
            Post(SysMessageTypes.SMT_Activity_GetAccumulateRewards, (int)reply.Id);
        }
    }

    /// <summary>What the server has told of this player's activities.</summary>
    private sealed class Known
    {
        public readonly List<ACTIVITY_ENTRY> Entries = [];
        public readonly Dictionary<int, ACTIVITY_INFO> Contents = [];
        public readonly List<ST_GIFT_DATA> DailyGifts = [];
        public readonly List<ST_GIFT_DATA> TrigerGifts = [];

        public long RefreshTime;
        public int LoginTimes;
        public MSG_NOTICE_ACCUMULATE_REWARDS? AccumulateRewards;
        public MSG_NOTICE_FIRST_RECHARGE_INFO? FirstCharge;

        /// <summary>Bit n: the n-th play-time reward is claimed, counted from 1.</summary>
        public uint OnlineRewardFlag;

        /// <summary>The server's day on which the purchases of gifts were last counted anew.</summary>
        public long LastGetDay;
    }
}
