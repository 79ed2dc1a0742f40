using QuestMsg;

namespace Vantor.Sys.Quest;

/// <summary>
/// The system for kingdom orders, on which heroes are sent away for a time to bring back a reward. Finished orders raise the player's prestige, which
/// brings better orders.
/// </summary>
public sealed class OrderQuestSys : Sys_Singleton<OrderQuestSys>, ISubSys
{
    /// <summary>Result of <see cref="SysMessageTypes.SMT_Quest_Order_Refresh"/> when the player's prestige has risen.</summary>
    public const int PrestigeHasRisen = 1;

    private MSG_RESP_REWARD_ORDER_INFO? _OrderQuestData;

    /// <summary>The player's orders; null until the server has sent them. Also requests the new list if a new day has begun.</summary>
    public MSG_RESP_REWARD_ORDER_INFO? OrderQuestData
    {
        get
        {
            if (_OrderQuestData?.Data.DailyRefreshTime <= SysMgr.Now)
            {
                RequestRefreshOrderQuest(flag: 0); // 0: the daily list, which costs nothing
            }
            return _OrderQuestData;
        }
    }

    /// <summary>Id of the order whose reward was requested last; 0 for all orders. Nothing reads it yet.</summary>
    public int _QuestId { get; private set; }

    private IReadOnlyList<REWARD_ORDER_QUEST> Orders => _OrderQuestData?.Data.Data ?? [];

    /// <summary>Returns the server time in seconds at which the heroes are back; 0 if the order hasn't been started.</summary>
    public static long GetEndTime(REWARD_ORDER_QUEST order) =>
        order.StartTime < 1 ? 0 : order.StartTime + (SchemeMgr.singleton.GetOrderQuestInfoMgr().GetOrderQuestInfo(order.Id)?.TimeLimit ?? 0);

    /// <summary>Whether the heroes are back, so that the order's reward can be claimed.</summary>
    public static bool IsFinished(REWARD_ORDER_QUEST order) => order.StartTime >= 1 && SysMgr.Now >= GetEndTime(order);

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_REWARD_ORDER_INFO.Parser, push => _OrderQuestData = push);
        Hear(MSG_NOTICE_UPDATE_REWARD_ORDER.Parser, ON_MSG_NOTICE_UPDATE_REWARD_ORDER);
        Hear(MSG_RESP_DISPATCH_HERO.Parser, ON_MSG_RESP_DISPATCH_HERO);
        Hear(MSG_RESP_TAKE_REWARD.Parser, ON_MSG_RESP_TAKE_REWARD);
        Hear(MSG_RESP_REFRESH_REWARD_ORDER.Parser, static _ => { }); // the new list arrives as a notice, but SendOnce needs a handler for the answer
    }

    public void Clear() => _OrderQuestData = null;

    public REWARD_ORDER_QUEST? GetOrderData(int id) => Orders.FirstOrDefault(order => order.Id == id);

    public bool HasReward() => Orders.Any(IsFinished);

    /// <summary>Whether any order hasn't been started yet.</summary>
    public bool OrderQuestActive() => Orders.Any(static order => order.StartTime < 1);

    /// <summary>Whether a hero is away on an order, or back with a reward that wasn't claimed.</summary>
    public bool HasOrder(int heroId) => Orders.Any(order => order.HeroIds.Contains(heroId));

    /// <summary>Requests a new list of orders.</summary>
    /// <param name="flag">0 for the free list that is due, 1 for a list that the player pays for.</param>
    public void RequestRefreshOrderQuest(int flag)
    {
        var request = new MSG_REQUEST_REFRESH_REWARD_ORDER { Flag = flag };
        if (flag == 0)
        {
            Send(request); // costs nothing, so sending it twice does no harm
            return;
        }
        SendOnce<MSG_RESP_REFRESH_REWARD_ORDER>(request);
    }

    /// <param name="id">Id of the order; 0 for all finished orders.</param>
    public void RequestOrderQuestReward(int id)
    {
        _QuestId = id;
        SendOnce<MSG_RESP_TAKE_REWARD>(new MSG_REQUEST_TAKE_REWARD_ORDER { Id = id });
    }

    /// <summary>Sends heroes away on an order.</summary>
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
            Log.Info($">>{reply.StartTime}<<{SysMgr.Now}"); // when the heroes set out, and the time now
        }
        ShowRefusalIfAny(reply.RetCode);
        Post(SysMessageTypes.SMT_Quest_Order_Dispatch, reply.RetCode);
    }

    /// <summary>Updates the player's prestige. The order itself is removed by a notice that follows.</summary>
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
                state.CompleteCount = reply.CompleteCount; // finished orders that count towards the next level of prestige
            }
        }
        ShowRefusalIfAny(reply.RetCode);
        Post(SysMessageTypes.SMT_Quest_Order_Reward, reply.RetCode, reply);
    }

    private static void ShowRefusalIfAny(int code)
    {
        if (code != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(code, $"The server refused a request (orders): {code}");
        }
    }
}
