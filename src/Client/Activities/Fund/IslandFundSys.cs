using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.Sys.Activity;

/// <summary>
/// The system of the funds. The player buys them for gems in the first days, and gets gems back every day. A fund pays once on each calendar day,
/// beginning with that of the purchase.
/// </summary>
public sealed class IslandFundSys : Sys_Singleton<IslandFundSys>, ISubSys
{
    private readonly List<ST_ISLAND_FUND_DATA> _IslandFundData = [];

    private static IsLandFundActivity Event => SchemeMgr.singleton.GetActivityInfoMgr().GetIsLandFundActivityInfo();

    /// <summary>Whether the funds are on sale.</summary>
    public static bool IsOnSale => SysMgr.Now < GetActivityUnBuyTime();

    /// <summary>Returns when the sale ends, in server seconds.</summary>
    public static long GetActivityUnBuyTime() => PlayerDays.OfFunds(SysMgr.GetInstance().RegisterTime, Event.StartTime, Event.Duration).End;

    /// <summary>
    /// Returns when the player's last fund ends, in server seconds, if each of its days lasts 24 hours from the purchase. This is up to a day later than
    /// <see cref="GetEndTime"/>, which the player sees. Without a fund, returns the end of the sale.
    /// </summary>
    public long GetActivityFinishTime() => GetIslandFundData().Select(static fund => fund.BuyTime + (InfoOf(fund).ReturnDay * SysMgr.SecondsADay)).DefaultIfEmpty(GetActivityUnBuyTime()).Max();

    /// <summary>Returns the midnight after the last day on which a fund pays.</summary>
    public static long GetEndTime(ST_ISLAND_FUND_DATA fund) => (SysMgr.DayOf(fund.BuyTime) + InfoOf(fund).ReturnDay) * SysMgr.SecondsADay;

    /// <summary>Returns the current day of a fund. The day of the purchase is day 1, however late the purchase was.</summary>
    public static int GetCurDay(ST_ISLAND_FUND_DATA fund) => (int)(SysMgr.Today - SysMgr.DayOf(fund.BuyTime)) + 1;

    /// <summary>Returns the player's funds that still pay.</summary>
    public List<ST_ISLAND_FUND_DATA> GetIslandFundData()
    {
        RemoveEndedFunds();
        return _IslandFundData;
    }

    /// <summary>Whether a fund has begun, and the player hasn't claimed its gems today.</summary>
    /// <param name="day">
    /// -1 if the fund hasn't begun; otherwise the number of started periods of 24 hours since the purchase. For the day of the fund, use
    /// <see cref="GetCurDay"/>.
    /// </param>
    public static bool CheckHasReward(ST_ISLAND_FUND_DATA fund, out int day)
    {
        var hasBegun = fund.BuyTime > 0 && fund.BuyTime <= SysMgr.Now;
        day = hasBegun ? (int)((SysMgr.Now - fund.BuyTime) / SysMgr.SecondsADay) + 1 : -1;
        return hasBegun && SysMgr.DayOf(fund.LastGetRewardTime) != SysMgr.Today;
    }

    /// <summary>Whether at least one of the player's funds has gems to claim now.</summary>
    public bool CheckIsShowRedPoint() => GetIslandFundData().Exists(static fund => CheckHasReward(fund, out var day) && day <= InfoOf(fund).ReturnDay);

    /// <summary>Whether the funds are on sale, or the player has a fund that still pays.</summary>
    public bool CheckActivityIsOpen() => IsOnSale || CheckIsShowRedPoint() || SysMgr.Now < GetActivityFinishTime();

    /// <param name="listId">Number of the fund in the table.</param>
    public void BuyIslandFund(int listId) => SendOnce<MSG_RESP_ACTIVITY_BUY_ISLAND_FUND>(new MSG_REQUEST_ACTIVITY_BUY_ISLAND_FUND { ListId = listId });

    /// <param name="listId">Number of the fund in the table.</param>
    public void RequestGetIsLandFundReward(int listId) => SendOnce<MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD>(new MSG_REQUEST_ACTIVITY_GET_ISLAND_FUND_REWARD { ListId = listId });

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO.Parser, ON_MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO);
        Hear(MSG_RESP_ACTIVITY_BUY_ISLAND_FUND.Parser, ON_MSG_RESP_ACTIVITY_BUY_ISLAND_FUND);
        Hear(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD.Parser, ON_MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD);
    }

    public void Clear() => _IslandFundData.Clear();

    private static IslandFundInfo InfoOf(ST_ISLAND_FUND_DATA fund) => Event._IslandFundInfoList[fund.ListId];

    private void RemoveEndedFunds() => _IslandFundData.RemoveAll(static fund => GetCurDay(fund) > InfoOf(fund).ReturnDay);

    /// <summary>Stores the player's funds. An empty message changes nothing.</summary>
    private void ON_MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO push)
    {
        if (push.IslandFundDatas.Count == 0)
        {
            return;
        }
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
        Post(SysMessageTypes.SMT_Activity_IsLandFund_Refresh, reply.RetCode);
    }

    private void ON_MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD reply)
    {
        if (reply.RetCode == 0 && _IslandFundData.Find(fund => fund.ListId == reply.ListId) is { } fund)
        {
            fund.LastGetRewardTime = SysMgr.Now;
            if (GetCurDay(fund) >= InfoOf(fund).ReturnDay)
            {
                _IslandFundData.Remove(fund); // these were the last gems
            }
        }
        Post(SysMessageTypes.SMT_Activity_IsLandFund_Refresh, reply.RetCode, reply);
    }
}
