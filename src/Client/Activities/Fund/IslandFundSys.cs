using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.Sys.Activity;

/// <summary>Funds: bought for gems on some of a player's first days, they pay a part every day.</summary>
public sealed class IslandFundSys : Sys_Singleton<IslandFundSys>, ISubSys
{
    private readonly List<ST_ISLAND_FUND_DATA> _IslandFundData = [];

    private static long Today => DayOf(SysMgr.Now);

    private static PlayerDays Days => PlayerDays.Of(SysMgr.GetInstance().RegisterTime, Event.StartTime, Event.Duration);

    private static IsLandFundActivity Event => SchemeMgr.singleton.GetActivityInfoMgr().GetIsLandFundActivityInfo();

    /// <summary>Funds are on sale.</summary>
    public static bool IsOnSale => Days.Contains(SysMgr.Now);

    /// <summary>The server's second at which the sale ends.</summary>
    public static long GetActivityUnBuyTime() => Days.End;

    /// <summary>The server's second at which the last of the player's funds has paid all; 0 without one.</summary>
    public long GetActivityFinishTime() => _IslandFundData.Select(static fund => (DayOf(fund.BuyTime) + InfoOf(fund).ReturnDay) * SysMgr.SecondsADay).DefaultIfEmpty().Max();

    /// <summary>What the player has of a fund while it pays, or null.</summary>
    public ST_ISLAND_FUND_DATA? GetIslandFundData(int listId) => _IslandFundData.Find(fund => fund.ListId == listId && GetDay(fund) <= InfoOf(fund).ReturnDay);

    /// <summary>The day that a fund is in, from 1.</summary>
    public static int GetDay(ST_ISLAND_FUND_DATA fund) => (int)(Today - DayOf(fund.BuyTime)) + 1;

    /// <summary>Today's gems still wait.</summary>
    public static bool CheckHasReward(ST_ISLAND_FUND_DATA fund) => DayOf(fund.LastGetRewardTime) != Today;

    public bool CheckIsShowRedPoint() => _IslandFundData.Exists(fund => GetIslandFundData(fund.ListId) == fund && CheckHasReward(fund));

    public bool CheckActivityIsOpen() => IsOnSale || _IslandFundData.Exists(fund => GetIslandFundData(fund.ListId) != null);

    public void BuyIslandFund(int listId) => SendOnce<MSG_RESP_ACTIVITY_BUY_ISLAND_FUND>(new MSG_REQUEST_ACTIVITY_BUY_ISLAND_FUND { ListId = listId });

    public void RequestGetIsLandFundReward(int listId) => SendOnce<MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD>(new MSG_REQUEST_ACTIVITY_GET_ISLAND_FUND_REWARD { ListId = listId });

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO.Parser, ON_MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO);
        Hear(MSG_RESP_ACTIVITY_BUY_ISLAND_FUND.Parser, ON_MSG_RESP_ACTIVITY_BUY_ISLAND_FUND);
        Hear(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD.Parser, ON_MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD);
    }

    public void Clear() => _IslandFundData.Clear();

    private static long DayOf(long time) => time / SysMgr.SecondsADay;

    private static IslandFundInfo InfoOf(ST_ISLAND_FUND_DATA fund) => Event._IslandFundInfoList[fund.ListId];

    private void ON_MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO push)
    {
        _IslandFundData.Clear();
        _IslandFundData.AddRange(push.IslandFundDatas.Where(static fund => fund.BuyTime > 0 && Event._IslandFundInfoList.ContainsKey(fund.ListId)));
    }

    private void ON_MSG_RESP_ACTIVITY_BUY_ISLAND_FUND(MSG_RESP_ACTIVITY_BUY_ISLAND_FUND reply)
    {
        if (reply.RetCode == 0)
        {
            _IslandFundData.RemoveAll(fund => fund.ListId == reply.IslandFundData.ListId);
            _IslandFundData.Add(reply.IslandFundData);
        }
        Post(SysMessageTypes.SMT_Activity_IsLandFund_Refresh, reply.RetCode, reply.IslandFundData?.ListId);
    }

    private void ON_MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD reply)
    {
        if (reply.RetCode == 0 && _IslandFundData.Find(fund => fund.ListId == reply.ListId) is { } fund)
        {
            fund.LastGetRewardTime = SysMgr.Now;
        }
        Post(SysMessageTypes.SMT_Activity_IsLandFund_Refresh, reply.RetCode, reply.ListId);
    }
}
