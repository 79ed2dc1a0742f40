using ActivityMsg;
using Vantor.Game.Map;

namespace Vantor.LocalServices;

/// <summary>Funds, bought for gems in a player's first days, which pay back gems every day. Gems not collected on their day are lost.</summary>
internal sealed class FundArea : Area
{
    public FundArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_ACTIVITY_BUY_ISLAND_FUND>(request =>
        {
            var result = Buy(request.ListId);
            Send(new MSG_RESP_ACTIVITY_BUY_ISLAND_FUND { RetCode = (int)result, IslandFundData = Find(request.ListId) ?? new() { ListId = request.ListId } });
        });
        On<MSG_REQUEST_ACTIVITY_GET_ISLAND_FUND_REWARD>(request => Send(new MSG_RESP_ACTIVITY_GET_ISLAND_FUND_REWARD { RetCode = (int)Collect(request.ListId), ListId = request.ListId }));
    }

    private IsLandFundActivity Event => Tables.Get<ActivityInfo>().aIsLandFundActivity;

    public override void Enter()
    {
        foreach (var fund in Player.Funds)
        {
            (fund.BuyTime, fund.LastGetRewardTime) = (Clock.LimitToNow(fund.BuyTime), Clock.LimitToNow(fund.LastGetRewardTime)); // the device's clock may have been ahead
        }
        Send(new MSG_DBSERVER_ACTIVITY_ISLAND_FUND_INFO { IslandFundDatas = { Player.Funds.Where(IsPaying) } });
    }

    private bool IsPaying(ST_ISLAND_FUND_DATA fund) =>
        Event._IslandFundInfoList.TryGetValue(fund.ListId, out var info) && Clock.Today - ServerClock.DayOf(fund.BuyTime) < info.ReturnDay;

    private ST_ISLAND_FUND_DATA? Find(int id) => Player.Funds.Find(fund => fund.ListId == id && IsPaying(fund));

    /// <summary>Sells a fund, and pays the gems of the first day at once.</summary>
    private ActivityRetCode Buy(int id)
    {
        if (!Event._IslandFundInfoList.TryGetValue(id, out var info))
        {
            return ActivityRetCode.Msg_Error_Activity_Invalid_Id;
        }
        if (!PlayerDays.OfFundSale(Player.Registered, extraDays: Event.StartTime, Event.Duration).Contains(Clock.Seconds))
        {
            return ActivityRetCode.Msg_Error_Activity_Expire;
        }
        if (Find(id) != null)
        {
            return ActivityRetCode.Msg_Error_Activity_Pass_Duplicate;
        }
        if (!Purse.Pay(ResourceType.RT_Gem, info.Price))
        {
            return ActivityRetCode.Msg_Error_Activity_Lack_Money;
        }
        Player.Funds.RemoveAll(fund => fund.ListId == id);
        Player.Funds.Add(new() { ListId = id, BuyTime = Clock.Seconds, LastGetRewardTime = Clock.Seconds });
        GiveDailyGems(info);
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    private ActivityRetCode Collect(int id)
    {
        if (Find(id) is not { } fund)
        {
            return ActivityRetCode.Msg_Error_Activity_Expire;
        }
        if (ServerClock.DayOf(fund.LastGetRewardTime) == Clock.Today)
        {
            return ActivityRetCode.Msg_Error_Activity_AlreadyGet;
        }
        fund.LastGetRewardTime = Clock.Seconds;
        GiveDailyGems(Event._IslandFundInfoList[id]);
        return ActivityRetCode.Msg_Error_Activity_None;
    }

    private void GiveDailyGems(IslandFundInfo fund) => Purse.Gain(ResourceType.RT_Gem, fund.DailyReturnGem);
}
