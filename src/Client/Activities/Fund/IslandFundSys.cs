using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.Sys.Activity;

/// <summary>The system of the funds, which the player buys for gems. A fund pays gems back for some days. Unclaimed gems are lost at midnight.</summary>
public sealed class IslandFundSys : Sys_Singleton<IslandFundSys>, ISubSys
{
    /// <summary>The funds that the player has bought. Use <see cref="GetIslandFundData"/>, which first removes those that have ended.</summary>
    private readonly List<ST_ISLAND_FUND_DATA> _IslandFundData = [];

    private static IsLandFundActivity Event => SchemeMgr.singleton.GetActivityInfoMgr().GetIsLandFundActivityInfo();

    /// <summary>Whether the player can buy funds now.</summary>
    public static bool IsOnSale => SysMgr.Now < GetActivityUnBuyTime();

    /// <summary>Returns when the sale of the funds ends, in seconds of the server clock.</summary>
    public static long GetActivityUnBuyTime() => PlayerDays.OfFundSale(SysMgr.GetInstance().RegisterTime, extraDays: Event.StartTime, Event.Duration).End;

    /// <summary>Whether the page of the funds is available: funds are on sale, or the player has one that still pays.</summary>
    public bool CheckActivityIsOpen() => IsOnSale || CheckIsShowRedPoint() || SysMgr.Now < GetActivityFinishTime();

    /// <summary>Whether the player can claim the gems of at least one fund now.</summary>
    public bool CheckIsShowRedPoint() => GetIslandFundData().Exists(static fund => CheckHasReward(fund, out var day) && day <= InfoOf(fund).ReturnDay);

    /// <summary>Returns the player's funds that still pay.</summary>
    public List<ST_ISLAND_FUND_DATA> GetIslandFundData()
    {
        RefreshData();
        return _IslandFundData;
    }

    /// <summary>Returns the current day of a fund. The day of the purchase is day 1.</summary>
    public static int GetCurDay(ST_ISLAND_FUND_DATA fund) => (int)(SysMgr.Today - SysMgr.DayOf(fund.BuyTime)) + 1;

    /// <summary>Returns the midnight after the last day on which a fund pays, in seconds of the server clock.</summary>
    public static long GetEndTime(ST_ISLAND_FUND_DATA fund) => (SysMgr.DayOf(fund.BuyTime) + InfoOf(fund).ReturnDay) * SysMgr.SecondsADay;

    /// <summary>
    /// Returns when the player's last fund ends, in seconds of the server clock; the end of the sale if no fund pays any more. Can be up to a day later
    /// than <see cref="GetEndTime"/>.
    /// </summary>
    public long GetActivityFinishTime() => GetIslandFundData().Select(static fund => fund.BuyTime + (InfoOf(fund).ReturnDay * SysMgr.SecondsADay)).DefaultIfEmpty(GetActivityUnBuyTime()).Max();

    /// <summary>Whether the player can claim today's gems of a fund.</summary>
    /// <param name="day">
    /// Counts 24-hour periods since the purchase, from 1; -1 if the fund hasn't begun. For the calendar day, see <see cref="GetCurDay"/>.
    /// </param>
    public static bool CheckHasReward(ST_ISLAND_FUND_DATA fund, out int day)
    {
        day = HasBegun(fund) ? (int)((SysMgr.Now - fund.BuyTime) / SysMgr.SecondsADay) + 1 : -1;
        return HasBegun(fund) && SysMgr.DayOf(fund.LastGetRewardTime) != SysMgr.Today;
    }

    /// <summary>Whether a fund has begun. This is only false if the client's clock is wrong.</summary>
    public static bool HasBegun(ST_ISLAND_FUND_DATA fund) => fund.BuyTime > 0 && SysMgr.HasHappened(fund.BuyTime);

    /// <param name="listId">Id of the fund in the table.</param>
    public void BuyIslandFund(int listId) => SendOnce<MSG_RESP_ACTIVITY_BUY_ISLAND_FUND>(new MSG_REQUEST_ACTIVITY_BUY_ISLAND_FUND { ListId = listId });

    /// <param name="listId">Id of the fund in the table.</param>
    public void RequestGetIsLandFundReward(int listId) => SendOnce<MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD>(new MSG_REQUEST_ACTIVITY_GET_ISLAND_FUND_REWARD { ListId = listId });

    public void RegisterMessageCallback()
    {
        Hear(MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO.Parser, ON_MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO);
        Hear(MSG_RESP_ACTIVITY_BUY_ISLAND_FUND.Parser, ON_MSG_RESP_ACTIVITY_BUY_ISLAND_FUND);
        Hear(MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD.Parser, ON_MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD);
    }

    public void Clear() => _IslandFundData.Clear();

    /// <summary>Returns the fund's row in the design table.</summary>
    private static IslandFundInfo InfoOf(ST_ISLAND_FUND_DATA fund) => Event._IslandFundInfoList[fund.ListId];

    /// <summary>Removes the funds that have ended.</summary>
    private void RefreshData() => _IslandFundData.RemoveAll(static fund => GetCurDay(fund) > InfoOf(fund).ReturnDay);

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
