using GmInterface;
using OperatingActivitiesMsg;

namespace Vantor.Sys.Activity.OperatingActivities;

/// <summary>
/// The system of the publisher's events: check-ins, trades, and rewards for points or gems. Events consist of days, or of numbered slots. A slot is a
/// trade, or a step: a number of points or gems to reach, with its reward.
/// </summary>
public sealed class OperatingActivitiesSys : Sys_Singleton<OperatingActivitiesSys>, ISubSys
{
    /// <summary>Minimum number of seconds between two loads.</summary>
    private const float _loadInterval = 2;

    /// <summary>The publisher's events; null while they aren't loaded.</summary>
    private MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG? ConfigData;

    /// <summary>The player's progress in the events; null while it isn't loaded.</summary>
    private MSG_RESP_OPERATING_ACTIVITIES_LOAD? ActivitiesData;

    /// <summary>The trades of each event, by event id. They are kept while the events are loaded again.</summary>
    private readonly Dictionary<uint, List<Activitie_Exchange_ItemData>> Activitie_Exchange_ItemDataList = [];

    /// <summary>The number of rewards to claim in each event; null until the server has sent it.</summary>
    private MSG_NOTICE_OA_STATUS? RedPointData;

    /// <summary>Time of the last request for the events, in seconds since the program's start.</summary>
    private double CanRequest = -_loadInterval;

    /// <summary>Number of the day on which the server last sent the events; 0 before the first time. On a new day, they are requested until they come.</summary>
    private long CurDay;

    public OperatingActivitiesSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(_ =>
    {
        if (CurDay != 0 && CurDay != SysMgr.Today)
        {
            RequestAll();
        }
        else
        {
            RequestRefreshIfRewardsExpired();
        }
    });

    private static LANGUAGE_TYPE Language => (LANGUAGE_TYPE)GameStringMgr.GetInstance().CurLanguageId;

    private bool IsLoaded => ConfigData != null && ActivitiesData != null;

    /// <summary>The current events for this player.</summary>
    private IEnumerable<OPERATING_ACTIVITIES_ELEMS> Running
    {
        get
        {
            var config = ConfigData?.ActivitiesConfig;
            if (config == null || config.IsOpen == 0)
            {
                return [];
            }
            var now = SysMgr.GetInstance().GetUTCTime();
            var currentLook = config.Decoration;
            var isInFilter = config.FilterId.Count == 0 || config.FilterId.Contains(PlayerSys.OwnId);
            return config.Elems.Values.Where(elem => elem.Decoration == currentLook && now >= elem.StartTime && now < elem.EndTime && (elem.FilterAccount == 0 || isInFilter));
        }
    }

    /// <summary>Returns the ids of the items that the player needs for the events.</summary>
    public IEnumerable<int> GetShowItems() => ConfigData?.ActivitiesConfig?.ShowItems.Select(static item => (int)item) ?? [];

    /// <summary>Number of the look that the publisher has chosen for the panel of the events; 0 while the events aren't loaded.</summary>
    public uint Decoration => ConfigData?.ActivitiesConfig?.Decoration ?? 0;

    /// <summary>Returns the current events, in the order of their tabs.</summary>
    public List<OPERATING_ACTIVITIES_ELEMS> GetActivitiesList()
    {
        RequestRefreshIfRewardsExpired();
        return [.. Running.OrderBy(static elem => elem.NumberId)];
    }

    /// <summary>Whether there are current events. Requests them if they aren't loaded.</summary>
    public bool HasActivites()
    {
        if (ConfigData == null)
        {
            RequestActivities();
        }
        return GetActivitiesList().Count > 0;
    }

    /// <summary>Returns the player's progress in an event; null if it is unknown.</summary>
    public OA_SLOTS? GetActiviteStatus(uint id) => ActivitiesData?.ActivitiesStatus.GetValueOrDefault(id);

    /// <summary>Returns the player's progress in a check-in; null if it is unknown.</summary>
    public OA_CHECKIN? GetCheckinActivieRewardData(uint id) => ProgressOf(id, OperatingActivitiesType.OatCheckIn)?.CheckIn;

    /// <summary>Returns the player's progress on a day of a check-in, counted from 0; null if it is unknown.</summary>
    public OA_DAYS? GetCheckinActivieRewardData(uint id, int day) => GetCheckinActivieRewardData(id)?.Days.ElementAtOrDefault(day);

    /// <summary>Returns the player's progress in an event with steps; null if it is unknown.</summary>
    public OA_QUESTS? GetQuestActivieRewardData(uint id) => ProgressOf(id, OperatingActivitiesType.OatQuests)?.Quests;

    /// <summary>Returns the player's progress in a step of an event; null if it is unknown.</summary>
    public OA_QUESTS_SLOTS? GetQuestActivieRewardData(uint id, uint slot) => GetQuestActivieRewardData(id)?.Slots.GetValueOrDefault(slot);

    /// <summary>Returns how often the player has made each trade of an event; null if it is unknown.</summary>
    public OA_EXCHANGE? GetExchangeActivieRewardData(uint id) => ProgressOf(id, OperatingActivitiesType.QatExchange)?.Exchange;

    /// <summary>Returns the trades of an event; empty if there are none.</summary>
    public List<Activitie_Exchange_ItemData> GetExchangeItemList(uint id) => Activitie_Exchange_ItemDataList.GetValueOrDefault(id) ?? [];

    /// <summary>Returns how often the player has made a trade.</summary>
    public uint GetExchangeUsedNum(uint id, uint slot) => GetExchangeActivieRewardData(id)?.Slots.GetValueOrDefault(slot)?.UsedNum ?? 0;

    /// <summary>Returns the steps of an event that the player reaches by points for daily quests.</summary>
    public static List<ACTIVITIES_QUESTS_SLOTS> GetDailyQuestList(OPERATING_ACTIVITIES_ELEMS activity) => StepsOf(activity, QUESTS_TYPE.QtDaily);

    /// <summary>Returns the steps of an event that the player reaches by spending gems.</summary>
    public static List<ACTIVITIES_QUESTS_SLOTS> GetConsumeQuestList(OPERATING_ACTIVITIES_ELEMS activity) => StepsOf(activity, QUESTS_TYPE.QtConsume);

    /// <summary>Returns the steps of an event that the player reaches by purchases with real money.</summary>
    public static List<ACTIVITIES_QUESTS_SLOTS> GetChargeQuestList(OPERATING_ACTIVITIES_ELEMS activity) => StepsOf(activity, QUESTS_TYPE.QtRecharge);

    /// <summary>Whether there is a reward to claim in an event.</summary>
    public bool GetRedPoint(uint id) =>
        RedPointData != null && (RedPointData.CheckInSlots.GetValueOrDefault(id)?.RewardsCount > 0 || RedPointData.QuestsSlots.GetValueOrDefault(id)?.RewardsCount > 0);

    /// <summary>Whether there is a reward to claim in any current event.</summary>
    public bool GetRedPoint() => Running.Any(elem => GetRedPoint(elem.Id));

    /// <summary>
    /// Loads all events again, at most every two seconds. Posts <see cref="SysMessageTypes.SMT_Activity_Operating_Load"/> as soon as they are loaded.
    /// </summary>
    public void RequestActivities()
    {
        var secondsSinceLastRequest = Time.Now - CanRequest;
        if (secondsSinceLastRequest < _loadInterval)
        {
            PostIfLoaded();
            return;
        }
        CanRequest = Time.Now;
        ConfigData = null;
        ActivitiesData = null;
        Send(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD_CONFIG { Type = Language });
        RequestProgress();
    }

    /// <summary>Requests the player's progress in all events, then posts <see cref="SysMessageTypes.SMT_Activity_Operating_Load"/>.</summary>
    public void RequestProgress() => Send(new MSG_REQUEST_OPERATING_ACTIVITIES_LOAD());

    /// <summary>Requests the number of rewards to claim in each event.</summary>
    public void RequestRefresh()
    {
        RedPointData = null;
        Send(new MSG_REQUEST_OA_REFRESH());
    }

    /// <summary>Claims the reward of today (OacioSignIn) or, for gems, of a missed day (OacioReplenishSign).</summary>
    /// <param name="day">Index of the day, from 0.</param>
    public void RequestCheckin(uint id, int day, OA_CHECK_IN_OPERATION operation) =>
        SendOnce<MSG_RESP_OA_CHECKIN_OPERATION>(new MSG_REQUEST_OA_CHECKIN_OPERATION { Type = Language, Id = id, Index = (uint)day, Operation = operation });

    /// <summary>Makes a trade of an event once.</summary>
    public void RequestExchange(uint id, uint slot) => SendOnce<MSG_RESP_OA_EXCHANGE_OPERATION>(new MSG_REQUEST_OA_EXCHANGE_OPERATION { Type = Language, Id = id, SlotId = slot });

    /// <summary>Claims the reward of a step.</summary>
    public void RequestQuest(uint id, uint slot) => SendOnce<MSG_RESP_QUESTS_GOT_REWARDS>(new MSG_REQUEST_QUESTS_GOT_REWARDS { Type = Language, Id = id, SlotId = slot });

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG.Parser, ON_MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG);
        Hear(MSG_RESP_OPERATING_ACTIVITIES_LOAD.Parser, ON_MSG_RESP_OPERATING_ACTIVITIES_LOAD);
        Hear(MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED.Parser, ON_MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED);
        Hear(MSG_RESP_OA_CHECKIN_OPERATION.Parser, ON_MSG_RESP_OA_CHECKIN_OPERATION);
        Hear(MSG_RESP_OA_EXCHANGE_OPERATION.Parser, ON_MSG_RESP_OA_EXCHANGE_OPERATION);
        Hear(MSG_RESP_QUESTS_GOT_REWARDS.Parser, ON_MSG_RESP_QUESTS_GOT_REWARDS);
        Hear(MSG_NOTICE_OA_STATUS.Parser, ON_MSG_NOTICE_OA_STATUS);
        HearNewDay(RequestAll); // the timer only asks if there have been events before
    }

    public void Clear()
    {
        ConfigData = null;
        ActivitiesData = null;
        RedPointData = null;
        Activitie_Exchange_ItemDataList.Clear();
    }

    private static List<ACTIVITIES_QUESTS_SLOTS> StepsOf(OPERATING_ACTIVITIES_ELEMS activity, QUESTS_TYPE type) =>
        [.. activity.Quests.Slots.Values.Where(step => step.Type == type).OrderBy(static step => step.SlotId)];

    private static bool IsOver(CHECKIN_LOGIN_SLOTS rewards) => rewards.ExpireAt > 0 && SysMgr.GetInstance().SecondsUntil(rewards.ExpireAt) == 0;

    /// <summary>Whether a request has succeeded. If not, tells the player why.</summary>
    private static bool CheckSuccess(int code)
    {
        if (code == 0)
        {
            return true;
        }
        var reason = (OperatingActivitiesRetCode)code;
        MessagePanelMgr.GetInstance().ShowRefusal(code, $"A request for an event is refused: {reason}", reason switch
        {
            OperatingActivitiesRetCode.Msg_Error_OA_Ended or OperatingActivitiesRetCode.Msg_Error_OA_Id_Not_Exist => SharedTexts.NotAvailable,
            OperatingActivitiesRetCode.Msg_Error_OA_BagFull => SharedTexts.BagIsFull,
            OperatingActivitiesRetCode.Msg_Error_OA_NoAvalableTimes => SharedTexts.SoldOut,
            OperatingActivitiesRetCode.Msg_Error_OA_LackMoney => SharedTexts.NeedsGems,
            OperatingActivitiesRetCode.Msg_Error_OA_LackItem => SharedTexts.NotEnoughResources,
            OperatingActivitiesRetCode.Msg_Error_OA_Already_Got => SharedTexts.Claimed,
            _ => 0,
        });
        return false;
    }

    /// <summary>Returns the player's progress in an event; null if it is unknown or the event is of another kind.</summary>
    private OA_SLOTS? ProgressOf(uint id, OperatingActivitiesType type) => GetActiviteStatus(id) is { } progress && progress.Type == type ? progress : null;

    private void RequestRefreshIfRewardsExpired()
    {
        if (RedPointData?.CheckInSlots.Values.Any(IsOver) == true)
        {
            RequestRefresh();
        }
    }

    private void RequestAll()
    {
        RequestRefresh();
        RequestActivities();
    }

    private void PostIfLoaded()
    {
        if (IsLoaded)
        {
            Post(SysMessageTypes.SMT_Activity_Operating_Load);
        }
    }

    private void ON_MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG(MSG_RESP_OPERATING_ACTIVITIES_LOAD_CONFIG reply)
    {
        if (reply.RetCode == 0)
        {
            ConfigData = reply;
            CurDay = SysMgr.Today;
            foreach (var activity in reply.ActivitiesConfig?.Elems.Values.Where(static elem => elem.Exchange != null) ?? [])
            {
                Activitie_Exchange_ItemDataList[activity.Id] = [.. activity.Exchange.Slots.Select(static trade => new Activitie_Exchange_ItemData { Id = trade.Key, Seq = trade.Value.Sequence })];
            }
        }
        PostIfLoaded();
    }

    private void ON_MSG_RESP_OPERATING_ACTIVITIES_LOAD(MSG_RESP_OPERATING_ACTIVITIES_LOAD reply)
    {
        ActivitiesData = reply.RetCode == 0 ? reply : ActivitiesData;
        PostIfLoaded();
    }

    /// <summary>Clears the events, because the publisher has changed them. They are loaded again when they are needed.</summary>
    private void ON_MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED(MSG_NOTICE_ACTIVITIES_CONFIG_CHANGED _)
    {
        Clear();
        Post(SysMessageTypes.SMT_Activity_Operating_Reload);
    }

    /// <summary>Lowers the number of rewards to claim in an event by one, because the player has claimed a reward.</summary>
    private void DeleteRedPoint(uint id)
    {
        if (RedPointData?.CheckInSlots.GetValueOrDefault(id) is { } days)
        {
            days.RewardsCount--;
        }
        if (RedPointData?.QuestsSlots.GetValueOrDefault(id) is { } steps)
        {
            steps.RewardsCount--;
        }
        Post(SysMessageTypes.SMT_Activity_Operating_RedPoint);
    }

    private void ON_MSG_RESP_OA_CHECKIN_OPERATION(MSG_RESP_OA_CHECKIN_OPERATION reply)
    {
        if (!CheckSuccess(reply.RetCode) || GetCheckinActivieRewardData(reply.Id) is not { } progress)
        {
            return;
        }
        if (reply.Index < progress.Days.Count)
        {
            var day = progress.Days[(int)reply.Index];
            if (day.Status == OAD_STATUS.OadAvailable) // missed days don't count for the red dot
            {
                DeleteRedPoint(reply.Id);
            }
            day.Status = reply.Status;
        }
        else
        {
            Log.Error("<OperatingActivities> msg.Index >= aRewardData.Days.Count"); // the answer is for a day that the event doesn't have
        }
        Post(SysMessageTypes.SMT_Activity_Operating_Refresh, (int)reply.Id, (int)reply.Index);
    }

    private void ON_MSG_RESP_OA_EXCHANGE_OPERATION(MSG_RESP_OA_EXCHANGE_OPERATION reply)
    {
        if (CheckSuccess(reply.RetCode) && GetExchangeActivieRewardData(reply.Id) is { } progress)
        {
            progress.Slots[reply.SlotId] = new OA_EXCHANGE_SLOTS { SlotId = reply.SlotId, UsedNum = reply.UsedNum };
            Post(SysMessageTypes.SMT_Activity_Operating_Refresh, (int)reply.Id, (int)reply.SlotId);
        }
    }

    private void ON_MSG_RESP_QUESTS_GOT_REWARDS(MSG_RESP_QUESTS_GOT_REWARDS reply)
    {
        if (!CheckSuccess(reply.RetCode) || GetQuestActivieRewardData(reply.Id) is not { } progress)
        {
            return;
        }
        if (!progress.Slots.TryGetValue(reply.SlotId, out var step))
        {
            progress.Slots[reply.SlotId] = step = new() { SlotId = reply.SlotId };
        }
        step.Status = reply.Status;
        Post(SysMessageTypes.SMT_Activity_Operating_Refresh, (int)reply.Id, (int)reply.SlotId);
        DeleteRedPoint(reply.Id);
    }

    private void ON_MSG_NOTICE_OA_STATUS(MSG_NOTICE_OA_STATUS notice)
    {
        RedPointData = notice;
        Post(SysMessageTypes.SMT_Activity_Operating_RedPoint);
    }
}
