using QuestMsg;
using Vantor.Sys.Activity;

namespace Vantor.Sys.Quest;

/// <summary>
/// The event of a newcomer's first seven days: quests for each day. Its state is part of <see cref="QuestSys.QuestData"/>, and its
/// quests are among all others. Days count from 0.
/// </summary>
public sealed partial class SevenQuestSys : Sys_Singleton<SevenQuestSys>, ISubSys
{
    private static MSG_RESP_QUEST? Data => QuestSys.GetInstance().QuestData;

    private static SevenActivityInfo? Info => SchemeMgr.singleton.GetActivityInfoMgr().GetSevenActivityInfo(Data?.Activity7DaysId ?? 0);

    /// <summary>In the server's seconds.</summary>
    public long GetEndTime() => Info is { } info ? Data!.Start7DayTime + info.Duration : 0;

    /// <summary>The event that is running; 0 for none, -1 if it has ended.</summary>
    public int GetServerQuestStatus() => Data switch
    {
        null or { Activity7DaysId: 0 } => 0,
        { Start7DayTime: > 0 } when SysMgr.Now >= GetEndTime() => -1,
        var data => data.Activity7DaysId,
    };

    /// <summary>Today, at most the event's last day.</summary>
    public int GetDayId()
    {
        var days = Info?.DayQuestList.Count ?? 1;
        return (int)Math.Clamp((SysMgr.Now - (Data?.Start7DayTime ?? SysMgr.Now)) / SysMgr.SecondsADay, 0, days - 1);
    }

    /// <summary>The quests of that day that are done, and their rewards claimed.</summary>
    public int GetOverCount(int DayId) =>
        Info?.DayQuestList.ElementAtOrDefault(DayId)?.QuestIdList.Count(static quest => QuestSys.GetInstance().GetQuestData(quest)?.Step == 0) ?? 0;

    /// <summary>All of them.</summary>
    public bool CheckDayQuestOver(int DayId) => Info?.DayQuestList.ElementAtOrDefault(DayId) is { } day && GetOverCount(DayId) == day.QuestIdList.Count;

    /// <summary>The box for a day's quests was taken.</summary>
    public bool HasReward(int DayId) => (Data?.Take7DayFlag & (2 << DayId)) > 0;

    /// <summary>The gift of that day, which costs gems, was bought.</summary>
    public bool GiftHasBuy(int DayId) => Info is { } info && (Data!.Take7DayFlag & (2 << (info.DayQuestList.Count + DayId))) != 0;

    /// <summary>The last box of all was taken.</summary>
    public bool BoxOpened() => (Data?.Take7DayFlag & 1) > 0;

    /// <summary>It is there for those who have done the quests of every day.</summary>
    public bool BoxCanOpen() => !BoxOpened() && Info is { } info && Enumerable.Range(0, info.DayQuestList.Count).All(CheckDayQuestOver);

    /// <param name="DayId">Here from 1.</param>
    public void RequestDayReward(int DayId) => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.Rrtt7DayComplete, DayId);

    public void RequestUltimate() => QuestSys.GetInstance().RequestReceiveReward(RECEIVE_REWARD_TYPE.Rrtt7DayUltimate, 0);

    /// <summary>A reward of that day's quests waits, or the box for all of them.</summary>
    public bool CheckFinished(int DayId) =>
        Info?.DayQuestList.ElementAtOrDefault(DayId) is { } day
        && (day.QuestIdList.Exists(static quest => QuestSys.GetInstance().CheckQuestFinished(quest)) || (CheckDayQuestOver(DayId) && !HasReward(DayId)));

    /// <summary>A reward waits: of a quest up to today, or for the time since the first login.</summary>
    public bool CheckFinished() =>
        GetServerQuestStatus() != 0 && (Enumerable.Range(0, GetDayId() + 1).Any(CheckFinished) || BoxCanOpen() || ActivitySys.GetInstance().HasOnlineReward());

    public void RequestBuy7DayGift(int day)
    {
        Log.Info($"RequestBuy7DayGift {day}");
        SendOnce<MSG_RESP_BUY_7DAY_GIFT>(new MSG_REQUEST_BUY_7DAY_GIFT { Day = day + 1 });
    }

    /// <summary>The event has ended: asks for the next one.</summary>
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
            Data!.Take7DayFlag |= 1 << (info.DayQuestList.Count + reply.Day);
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
