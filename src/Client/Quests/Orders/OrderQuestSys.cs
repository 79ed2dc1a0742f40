using QuestMsg;

namespace Vantor.Sys.Quest;

/// <summary>
/// Orders: heroes are sent away for a time and come back with a reward. The list is new every day, and sooner for gems. Whoever
/// has done enough of them rises in prestige and is offered better ones.
/// </summary>
public sealed class OrderQuestSys : Sys_Singleton<OrderQuestSys>, ISubSys
{
    /// <summary>What <see cref="SysMessageTypes.SMT_Quest_Order_Refresh"/> says when more than the list has changed.</summary>
    public const int PrestigeHasRisen = 1;

    private MSG_RESP_REWARD_ORDER_INFO? _OrderQuestData;

    /// <summary>Null until the server has told it. Whoever looks after the day's end also asks for the new list.</summary>
    public MSG_RESP_REWARD_ORDER_INFO? OrderQuestData
    {
        get
        {
            if (_OrderQuestData?.Data.DailyRefreshTime <= SysMgr.Now)
            {
                RequestRefreshOrderQuest(0);
            }
            return _OrderQuestData;
        }
    }

    /// <summary>The order whose reward was asked for last.</summary>
    public int _QuestId { get; private set; }

    private IReadOnlyList<REWARD_ORDER_QUEST> Orders => _OrderQuestData?.Data.Data ?? [];

    /// <summary>The server's second at which the heroes are back; 0 while nobody is on the way.</summary>
    public static long GetEndTime(REWARD_ORDER_QUEST order) =>
        order.StartTime < 1 ? 0 : order.StartTime + (SchemeMgr.singleton.GetOrderQuestInfoMgr().GetOrderQuestInfo(order.Id)?.TimeLimit ?? 0);

    public static bool IsFinished(REWARD_ORDER_QUEST order) => order.StartTime >= 1 && SysMgr.Now >= GetEndTime(order);

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_REWARD_ORDER_INFO.Parser, push => _OrderQuestData = push);
        Hear(MSG_NOTICE_UPDATE_REWARD_ORDER.Parser, ON_MSG_NOTICE_UPDATE_REWARD_ORDER);
        Hear(MSG_RESP_DISPATCH_HERO.Parser, ON_MSG_RESP_DISPATCH_HERO);
        Hear(MSG_RESP_TAKE_REWARD.Parser, ON_MSG_RESP_TAKE_REWARD);
        Hear(MSG_RESP_REFRESH_REWARD_ORDER.Parser, static _ => { }); // the new list follows as a notice
    }

    public void Clear() => _OrderQuestData = null;

    public REWARD_ORDER_QUEST? GetOrderData(int id) => Orders.FirstOrDefault(order => order.Id == id);

    public bool HasReward() => Orders.Any(IsFinished);

    /// <summary>Some order waits for heroes.</summary>
    public bool OrderQuestActive() => Orders.Any(static order => order.StartTime < 1);

    /// <summary>The hero is away, or back and not yet free.</summary>
    public bool HasOrder(int heroId) => Orders.Any(order => order.HeroIds.Contains(heroId));

    /// <summary>Asks for a new list. For a free one that is due also while another request is under way.</summary>
    /// <param name="flag">0 for the free one, 1 for one that the player pays.</param>
    public void RequestRefreshOrderQuest(int flag)
    {
        var request = new MSG_REQUEST_REFRESH_REWARD_ORDER { Flag = flag };
        if (flag == 0)
        {
            Send(request);
            return;
        }
        SendOnce<MSG_RESP_REFRESH_REWARD_ORDER>(request);
    }

    /// <param name="id">0 for all that are over.</param>
    public void RequestOrderQuestReward(int id)
    {
        _QuestId = id;
        SendOnce<MSG_RESP_TAKE_REWARD>(new MSG_REQUEST_TAKE_REWARD_ORDER { Id = id });
    }

    public void RequestOrderHero(int id, List<int> heroIds) => SendOnce<MSG_RESP_DISPATCH_HERO>(new MSG_REQUEST_DISPATCH_HERO { Id = id, HeroIds = { heroIds } });

    private void ON_MSG_NOTICE_UPDATE_REWARD_ORDER(MSG_NOTICE_UPDATE_REWARD_ORDER notice)
    {
        if (_OrderQuestData?.Data is { } state)
        {
            foreach (var id in notice.RemoveIds)
            {
                if (GetOrderData(id) is { } order)
                {
                    state.Data.Remove(order);
                }
            }
            state.Data.Add(notice.AddQuests);
            state.DailyPayNum = notice.DailyPayNum;
            state.DailyRefreshTime = notice.DailyRefreshTime;
        }
        Post(SysMessageTypes.SMT_Quest_Order_Refresh, 0);
    }

    private void ON_MSG_RESP_DISPATCH_HERO(MSG_RESP_DISPATCH_HERO reply)
    {
        if (reply.RetCode == 0 && GetOrderData(reply.Id) is { } order)
        {
            order.HeroIds.Add(reply.HeroIds);
            order.StartTime = reply.StartTime;
            Log.Info($">>{reply.StartTime}<<{SysMgr.Now}");
        }
        TellRefusal(reply.RetCode);
        Post(SysMessageTypes.SMT_Quest_Order_Dispatch, reply.RetCode);
    }

    /// <summary>What was claimed leaves the list with the notice that follows.</summary>
    private void ON_MSG_RESP_TAKE_REWARD(MSG_RESP_TAKE_REWARD reply)
    {
        if (reply.RetCode == 0 && _OrderQuestData?.Data is { } state)
        {
            if (reply.PrestigeLevel != 0)
            {
                state.PrestigeLevel = reply.PrestigeLevel;
                Post(SysMessageTypes.SMT_Quest_Order_Refresh, PrestigeHasRisen);
            }
            if (reply.CompleteCount != 0)
            {
                state.CompleteCount = reply.CompleteCount;
            }
        }
        TellRefusal(reply.RetCode);
        Post(SysMessageTypes.SMT_Quest_Order_Reward, reply.RetCode, reply);
    }

    private static void TellRefusal(int code)
    {
        if (code != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(code, $"order: {code}");
        }
    }
}
