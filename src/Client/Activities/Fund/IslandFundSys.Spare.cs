using ActivityMsg;

namespace Vantor.Sys.Activity;

/// <content>
/// Ready for use, called by nothing yet. These methods count the days of a fund from the hour of the purchase. The game counts calendar days instead, as the
/// server does when it pays.
/// </content>
public sealed partial class IslandFundSys
{
    /// <summary>
    /// Returns when the player's last fund ends, in server seconds, if each of its days lasts 24 hours from the purchase. Without a fund, returns the end of
    /// the sale.
    /// </summary>
    public long GetActivityFinishTime() => GetIslandFundData().Select(static fund => fund.BuyTime + (InfoOf(fund).ReturnDay * SysMgr.SecondsADay)).DefaultIfEmpty(GetActivityUnBuyTime()).Max();

    /// <summary>Whether the player can claim today's gems of a fund.</summary>
    /// <param name="day">The number of started periods of 24 hours since the purchase; -1 if the fund hasn't begun.</param>
    public static bool CheckHasReward(ST_ISLAND_FUND_DATA fund, out int day)
    {
        day = HasBegun(fund) ? (int)((SysMgr.Now - fund.BuyTime) / SysMgr.SecondsADay) + 1 : -1;
        return CanClaim(fund);
    }
}
