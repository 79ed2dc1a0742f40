namespace Vantor.Sys.Activity;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class IslandFundSys
{
    /// <summary>
    /// Returns when the player's last fund ends, in server seconds, if each of its days lasts 24 hours from the purchase. Without a fund, returns the end
    /// of the sale.
    /// </summary>
    public long GetActivityFinishTime() => GetIslandFundData().Select(static fund => fund.BuyTime + (InfoOf(fund).ReturnDay * SysMgr.SecondsADay)).DefaultIfEmpty(GetActivityUnBuyTime()).Max();
}
