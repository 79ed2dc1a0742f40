using QuestMsg;
using Vantor.Sys.Activity;

namespace Vantor.Sys.Quest;

/// <summary>The system for the event of a new player's first seven days. Days are counted from 0.</summary>
public sealed partial class SevenQuestSys : Sys_Singleton<SevenQuestSys>, ISubSys
{
    /// <summary>
    /// The player's quests and the state of the event. Take7DayFlag has a bit for each reward box and gift that the player has received. Bit 0 is the
    /// box for all days together. Then comes a bit for each day's box, then one for each day's gift.
    /// </summary>
    private static MSG_RESP_QUEST? Data => QuestSys.GetInstance().QuestData;

    private static SevenActivityInfo? Info => SchemeMgr.singleton.GetActivityInfoMgr().GetSevenActivityInfo(Data?.Activity7DaysId ?? 0);

    /// <summary>Returns the server time in seconds at which the event ends; 0 if there is no event.</summary>
    public long GetEndTime() => Info is { } info ? Data!.Start7DayTime + info.Duration : 0;

    /// <summary>Returns the id of the current event; 0 for none, -1 if it has ended.</summary>
    public int GetServerQuestStatus() => Data switch
    {
        null or { Activity7DaysId: 0 } => 0,
        { Start7DayTime: > 0 } when SysMgr.Now >= GetEndTime() => -1,
        var data => data.Activity7DaysId,
    };

    /// <summary>Returns the current day of the event, counted from 0; at most its last day.</summary>
    public int GetDayId()
    {
        var days = Info?.DayQuestList.Count ?? 1;
        return (int)Math.Clamp((SysMgr.Now - (Data?.Start7DayTime ?? SysMgr.Now)) / SysMgr.SecondsADay, 0, days - 1);
    }

    /// <summary>Returns how many quests of a day were claimed. Their step is then 0.</summary>
    public int GetOverCount(int DayId) =>
        Info?.DayQuestList.ElementAtOrDefault(DayId)?.QuestIdList.Count(static quest => QuestSys.GetInstance().GetQuestData(quest)?.Step == 0) ?? 0;

    /// <summary>Whether all quests of a day are done, with their rewards claimed.</summary>
    public bool CheckDayQuestOver(int DayId) => Info?.DayQuestList.ElementAtOrDefault(DayId) is { } day && GetOverCount(DayId) == day.QuestIdList.Count;

    /// <summary>Whether the player has already claimed the box for a day's quests.</summary>
    public bool HasReward(int DayId) => (Data?.Take7DayFlag & (2 << DayId)) > 0;

    /// <summary>Whether the player has bought the gift of a day, which costs gems.</summary>
    public bool GiftHasBuy(int DayId) => Info is { } info && (Data!.Take7DayFlag & (2 << (info.DayQuestList.Count + DayId))) != 0;

    /// <summary>Whether the player has claimed the last box, for the quests of all days.</summary>
    public bool BoxOpened() => (Data?.Take7DayFlag & 1) > 0;

    /// <summary>Whether the last box can be opened. This requires all quests of every day.</summary>
    public bool BoxCanOpen() => !BoxOpened() && Info is { } info && Enumerable.Range(0, info.DayQuestList.Count).All(CheckDayQuestOver);

    /// <summary>Claims the box for a day's quests.</summary>
    /// <param name="DayId">The day, in this case counted from 1.</param>
    public void RequestDayReward(int DayId) => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.Rrtt7DayComplete, DayId);

    /// <summary>Claims the last box, for the quests of all days.</summary>
    public void RequestUltimate() => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.Rrtt7DayUltimate, 0);

    /// <summary>Whether a reward of a day can be claimed, from a quest or from the day's box.</summary>
    public bool CheckFinished(int DayId) =>
        Info?.DayQuestList.ElementAtOrDefault(DayId) is { } day
        && (day.QuestIdList.Exists(static quest => QuestSys.GetInstance().CheckQuestFinished(quest)) || (CheckDayQuestOver(DayId) && !HasReward(DayId)));

    /// <summary>Whether any reward can be claimed: of the days until today, the last box, or a reward for the time since the first login.</summary>
    public bool CheckFinished() =>
        GetServerQuestStatus() != 0 && (Enumerable.Range(0, GetDayId() + 1).Any(CheckFinished) || BoxCanOpen() || ActivitySys.GetInstance().HasOnlineReward());

    /// <param name="day">The day, counted from 0.</param>
    public void RequestBuy7DayGift(int day)
    {
        Log.Info($"RequestBuy7DayGift {day}");
        SendOnce<MSG_RESP_BUY_7DAY_GIFT>(new MSG_REQUEST_BUY_7DAY_GIFT { Day = day + 1 }); // the request counts days from 1
    }

    /// <summary>Asks for the next event when the current one has ended.</summary>
    public void RequestNextQuest() => Send(new MSG_REQUEST_7DAYS { Id = Data?.Activity7DaysId ?? 0 });

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_BUY_7DAY_GIFT.Parser, ON_MSG_RESP_BUY_7DAY_GIFT);
        Hear(MSG_RESP_7DAYS.Parser, ON_MSG_RESP_7DAYS);
    }

    public void Clear()
    {
    }

    private static void ON_MSG_RESP_BUY_7DAY_GIFT(MSG_RESP_BUY_7DAY_GIFT reply)
    {
        Log.Info($"ON_MSG_RESP_BUY_7DAY_GIFT {reply.RetCode}");
        if (reply.RetCode != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"The gift of day {reply.Day}: {reply.RetCode}");
        }
        else if (Info is { } info)
        {
            Data!.Take7DayFlag |= 1 << (info.DayQuestList.Count + reply.Day); // the answer counts days from 1
            Post(SysMessageTypes.SMT_Activity_SevenQuestGift, reply.Day);
        }
    }

    private static void ON_MSG_RESP_7DAYS(MSG_RESP_7DAYS reply)
    {
        if (reply.RetCode == 0 && Data is { } data)
        {
            data.Take7DayFlag = reply.Take7DayFlag;
            data.Start7DayTime = reply.Start7DayTime;
            data.Activity7DaysId = reply.Activity7DaysId;
            Post(SysMessageTypes.SMT_Activity_SevenQuestRefresh);
            Post(SysMessageTypes.SMT_Activity_Refresh);
        }
    }
}
