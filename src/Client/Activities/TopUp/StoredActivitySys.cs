using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <summary>
/// The system of the three top-up events. A top-up is any purchase in the store, counted in gems. Each row of an event has a goal (Value1) and a gift.
/// </summary>
public sealed class StoredActivitySys : Sys_Singleton<StoredActivitySys>, ISubSys
{
    /// <summary><c>ListType</c> of a row with a gift for a single day. Only for the top-up event that counts days.</summary>
    public const int Days = 1;

    /// <summary><c>ListType</c> of a row with a larger gift, for top-ups on several days. Only for the top-up event that counts days.</summary>
    public const int Milestones = 2;

    /// <summary>The events by id, in the order in which the server has sent them.</summary>
    private readonly OrderedDictionary<int, ST_ACTIVITY_DATA> _ActivityDataDic = [];

    /// <summary>The server's day on which the events were last sent.</summary>
    private long LoadDay;

    public StoredActivitySys() => SysTimerStatic.GetInstance().AddOneSecondTimer(_ => RefreshData());

    /// <summary>Returns the events that the server has sent and not yet removed.</summary>
    public IEnumerable<ST_ACTIVITY_DATA> GetActivityDataList() => _ActivityDataDic.Values;

    /// <summary>Returns the event with an id; null if there is none. "Buy" in the name means "by".</summary>
    public ST_ACTIVITY_DATA? GetActivityDataBuyId(int id) => _ActivityDataDic.GetValueOrDefault(id);

    public bool HasActivitys() => _ActivityDataDic.Count > 0;

    /// <summary>Returns when an event ends, in seconds of the server clock.</summary>
    public static long EndOf(ST_ACTIVITY_DATA activity) => activity.StartTime + (activity.Duration * SysMgr.SecondsADay);

    /// <summary>Returns the current day of an event, from 1; 0 in the second in which the event begins.</summary>
    public static int GetDay(ST_ACTIVITY_DATA activity) => (int)((SysMgr.Now - activity.StartTime + SysMgr.SecondsADay - 1) / SysMgr.SecondsADay);

    /// <summary>Returns the amount topped up. For the event that counts days, returns the number of days with a top-up.</summary>
    public static uint GetProgress(ST_ACTIVITY_DATA activity) => activity.ActivityStatus?.Progress ?? 0;

    /// <summary>Whether the player has reached the goal of a row. Its gift may have been claimed already.</summary>
    public static bool CanReward(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row) =>
        (ACTIVITY_TYPE)activity.ActivityType switch
        {
            ACTIVITY_TYPE.AtDailyRecharge or ACTIVITY_TYPE.AtAccumulatedRecharge => true,
            ACTIVITY_TYPE.AtContinuousRecharge => row.ListType is Days or Milestones,
            _ => false,
        }
        && activity.ActivityStatus != null && uint.TryParse(row.Value1, out var goal) && GetProgress(activity) >= goal;

    /// <summary>Whether the gift of a row has been claimed. Also true while the player's state in the event is unknown.</summary>
    public static bool HasReward(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row) => activity.ActivityStatus == null || (activity.ActivityStatus.RewardFlag & (1UL << row.List)) != 0;

    /// <summary>Whether the gift of a row has been claimed. False while the player's state in the event is unknown.</summary>
    public static bool IsClaimed(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row) => CanReward(activity, row) && HasReward(activity, row);

    /// <summary>Whether the gift of a row can be claimed.</summary>
    public static bool CanClaim(ST_ACTIVITY_DATA activity, ST_ACTIVITY_CFG row) => CanReward(activity, row) && !HasReward(activity, row);

    /// <summary>Returns the rows that apply today. In the event for daily amounts, ListType is the day from 1.</summary>
    public static IEnumerable<ST_ACTIVITY_CFG> GetRows(ST_ACTIVITY_DATA activity) =>
        activity.ActivityCfgs.Where(row => activity.ActivityType != (int)ACTIVITY_TYPE.AtDailyRecharge || row.ListType == GetDay(activity));

    /// <summary>Whether the event's tab has a red dot.</summary>
    public static bool CheckTabHasRed(ST_ACTIVITY_DATA activity) => GetRows(activity).Any(row => CanClaim(activity, row)
        // The gift for top-ups on three days, for example, only causes a dot on the third day of the event. This is intended.
        && ((ACTIVITY_TYPE)activity.ActivityType != ACTIVITY_TYPE.AtContinuousRecharge || row.ListType == Days || uint.Parse(row.Value1) == GetDay(activity)));

    /// <summary>Whether the tab of any event has a red dot.</summary>
    public bool CheckHasRed() => GetActivityDataList().Any(CheckTabHasRed);

    /// <summary>Asks the server for a gift.</summary>
    /// <param name="id">Id of the event.</param>
    /// <param name="row">Number of the row: its <c>List</c>.</param>
    public void RequestReward(int id, int row) =>
        SendOnce<MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD>(new MSG_REQUEST_ACTIVITY_PROGRESS_GET_REWARD { ActivityId = id, ListId = row });

    public void RequestActivityInfo() => Send(new MSG_REQUEST_ACTIVITY_INFO());

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ACTIVITY_INFO.Parser, ON_MSG_DBSERVER_ACTIVITY_INFO);
        Hear(MSG_RESP_ACTIVITY_INFO.Parser, ON_MSG_RESP_ACTIVITY_INFO);
        Hear(MSG_NOTICE_ACTIVITY_STATUS.Parser, ON_MSG_NOTICE_ACTIVITY_STATUS);
        Hear(MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD.Parser, ON_MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD);
    }

    public void Clear() => _ActivityDataDic.Clear();

    /// <summary>Requests the events on each new day, every second until the server has answered.</summary>
    private void RefreshData()
    {
        if (LoadDay != SysMgr.Today)
        {
            RequestActivityInfo();
        }
    }

    /// <summary>Marks the gift of a row as claimed.</summary>
    private void SetReward(int id, int row)
    {
        if (GetActivityDataBuyId(id) is { } activity)
        {
            activity.ActivityStatus ??= new();
            activity.ActivityStatus.RewardFlag |= 1UL << row;
        }
    }

    /// <summary>Handles the events that the server sends at login. Events that the client already has are newer, so they are kept.</summary>
    private void ON_MSG_DBSERVER_ACTIVITY_INFO(MSG_DBSERVER_ACTIVITY_INFO push)
    {
        foreach (var activity in push.ActivityDatas)
        {
            _ActivityDataDic.TryAdd(activity.ActivityId, activity);
        }
        LoadDay = SysMgr.Today;
    }

    private void ON_MSG_RESP_ACTIVITY_INFO(MSG_RESP_ACTIVITY_INFO reply)
    {
        foreach (var activity in reply.ActivityDatas)
        {
            _ActivityDataDic[activity.ActivityId] = activity;
        }
        foreach (var id in reply.RemoveActivityIds)
        {
            _ActivityDataDic.Remove(id);
        }
        LoadDay = SysMgr.Today;
        Post(SysMessageTypes.SMT_Activity_Stored_Refresh);
    }

    private void ON_MSG_NOTICE_ACTIVITY_STATUS(MSG_NOTICE_ACTIVITY_STATUS notice)
    {
        foreach (var (id, status) in notice.MapActivityStatus)
        {
            if (GetActivityDataBuyId(id) is { } activity)
            {
                activity.ActivityStatus = status;
            }
            else
            {
                RequestActivityInfo();
            }
        }
        Post(SysMessageTypes.SMT_Activity_Stored_Refresh);
    }

    private void ON_MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD(MSG_RESP_ACTIVITY_PROGRESS_GET_REWARD reply)
    {
        if (reply.RetCode == 0)
        {
            SetReward(reply.ActivityId, reply.ListId);
        }
        Post(SysMessageTypes.SMT_Activity_Stored_GetReward_Return, reply.RetCode, reply);
    }
}
