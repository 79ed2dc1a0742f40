using MallMsg;
using Vantor.Sys.Building;

namespace Vantor.Sys.Mall;

/// <summary>The system of the mall. Sells resources for gems, and records which top-ups (amounts of gems for money) the player has bought.</summary>
public sealed partial class MallSys : Sys_Singleton<MallSys>, ISubSys
{
    /// <summary>Ids of the top-ups that the player has bought.</summary>
    public List<int> PurchaseHistory { get; private set; } = [];

    public void InitPurchaseHistory(IEnumerable<int> rechargeIds) => PurchaseHistory = [.. rechargeIds];

    /// <summary>Whether the player has bought a top-up before.</summary>
    public bool HasBuy(int rechargeId) => PurchaseHistory.Contains(rechargeId);

    /// <summary>Returns how much of a resource an offer brings now: a share of the storage, or as much as fits in.</summary>
    public long GetAmount(Mall_ResInfo offer)
    {
        var stores = ResourceBuildingSys.GetInstance();
        var type = (ResourceType)offer.ResId;
        return Prices.AmountIn(offer, stores.GetResourceStore(type), stores.GetResourceStoreRemainder(type));
    }

    /// <summary>Returns the price of an offer in gems.</summary>
    public int GetGemNum(Mall_ResInfo offer) => UITools.GetInstance().GetGemNumForResource((ResourceType)offer.ResId, (int)GetAmount(offer));

    /// <summary>Buys gold or crystal for gems.</summary>
    public void RequestBuy(uint offerId) => SendOnce<MSG_RESP_MALL_BUY>(new MSG_REQUEST_MALL_BUY { CfgId = offerId });

    /// <summary>Buys a product for money. The server then gives the player its contents.</summary>
    /// <param name="product">Code of the product in the app store, the <c>pc_id</c> of an offer.</param>
    public void Purchase(int product, string name, Action? bought = null) =>
        PlateformInterface.GetInstance().GetPlateformInterface().Purchase(product, name, bought ?? (static () => { }));

    /// <summary>Buys gems for money. The first purchase of each amount brings extra gems.</summary>
    /// <param name="bought">Called after the purchase, with the number of gems.</param>
    public void PurchaseGems(Mall_ProductInfo offer, Action<int> bought) => Purchase(offer.pc_id, $"{UITools.GetInstance().GetNumberStr(offer.Token)} {Text(offer.Desc)}", () =>
    {
        var gems = offer.Token + (HasBuy(offer.Id) ? 0 : offer.TokenFirst);
        PurchaseHistory.Add(offer.Id);
        bought(gems);
    });

    public void RegisterMessageCallback() =>
        Hear(MSG_RESP_MALL_BUY.Parser, ON_MSG_RESP_MALL_BUY);

    public void Clear() => PurchaseHistory = [];

    private void ON_MSG_RESP_MALL_BUY(MSG_RESP_MALL_BUY reply)
    {
        Post(SysMessageTypes.SMT_Mall_Buy, reply.RetCode, reply.CfgId);
    }
}
