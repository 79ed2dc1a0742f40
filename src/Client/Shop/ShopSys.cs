using ShopMsg;

namespace Vantor.Sys.Shop;

/// <summary>The system of the shops. A shop has up to three shelves (<c>Menu</c> in names), whose items change every day, week or month.</summary>
public sealed partial class ShopSys : Sys_Singleton<ShopSys>, ISubSys
{
    private MSG_RESP_SHOP_CATEGORIES_LOAD _CategoriesMsg = new();

    /// <summary>The purchase that was sent last.</summary>
    private MSG_REQUEST_SHOP_ITEM_BUY _lastPurchase = new();

    /// <summary>Whether the gem shop has a free item.</summary>
    private bool redPointFlag;

    /// <summary>The shop that was requested last.</summary>
    public SHOP_TYPE CurRequestShopType { get; private set; }

    /// <inheritdoc cref="redPointFlag"/>
    public bool RedPointFlag => redPointFlag;

    /// <summary>Requests a shop: first the list of its shelves, then the items on each of them.</summary>
    public void RequestLoadShop(SHOP_TYPE type)
    {
        CurRequestShopType = type;
        RequsetShopCategories();
    }

    /// <summary>Requests which shelves each shop has. The answer leads to <see cref="RequestShopList"/>.</summary>
    public void RequsetShopCategories() => Send(new MSG_REQUEST_SHOP_CATEGORIES_LOAD());

    /// <summary>Requests the items on all shelves of the shop that was requested last.</summary>
    public void RequestShopList()
    {
        var shop = _CategoriesMsg.Categories.FirstOrDefault(shop => shop.Type == CurRequestShopType);
        foreach (var menu in shop?.Menu ?? [])
        {
            RequestShopMenu(CurRequestShopType, menu);
        }
    }

    /// <summary>Requests the items on a shelf.</summary>
    public void RequestShopMenu(SHOP_TYPE type, MENU_TYPE menu) => Send(new MSG_REQUEST_SHOP_LOAD { Type = type, Menu = menu });

    /// <param name="refresh">RtAuto to replace items that have expired; RtFree or RtPay to replace items early.</param>
    public void RequestRefreshShop(SHOP_TYPE type, MENU_TYPE menu, REFRESH_TYPE refresh) =>
        SendOnce<MSG_RESP_SHOP_REFRESH>(new MSG_REQUEST_SHOP_REFRESH { Type = type, Menu = menu, RefreshType = refresh });

    public void RequestBuyItem(SHOP_TYPE type, MENU_TYPE menu, uint slotId, uint count)
    {
        var purchase = new MSG_REQUEST_SHOP_ITEM_BUY { Type = type, Menu = menu, SlotId = slotId, Count = count };
        if (SendOnce<MSG_RESP_SHOP_ITEM_BUY>(purchase))
        {
            _lastPurchase = purchase;
        }
    }

    public void RegisterMessageCallback()
    {
        Hear(MSG_RESP_SHOP_CATEGORIES_LOAD.Parser, ON_MSG_RESP_SHOP_CATEGORIES_LOAD);
        Hear(MSG_RESP_SHOP_LOAD.Parser, ON_MSG_RESP_SHOP_LOAD);
        Hear(MSG_RESP_SHOP_REFRESH.Parser, ON_MSG_RESP_SHOP_REFRESH);
        Hear(MSG_RESP_SHOP_ITEM_BUY.Parser, ON_MSG_RESP_SHOP_ITEM_BUY);
        Hear(MSG_NOTICE_SHOP_INFO.Parser, ON_MSG_NOTICE_SHOP_INFO);
    }

    public void Clear() => (redPointFlag, CurRequestShopType, _CategoriesMsg, _lastPurchase) = (false, default, new(), new());

    private static bool HasFreeItem(IEnumerable<SHOP_ITEM>? items) =>
        items != null && items.Any(static item => item.Cost.Count == 0 && !IsSoldOut(item));

    /// <summary>Whether the player has already bought the whole stock of an item.</summary>
    private static bool IsSoldOut(SHOP_ITEM item) => item.SellCount == item.Item.Count;

    /// <summary>Updates <see cref="RedPointFlag"/> if these are the items of the gem shop.</summary>
    public void CheckRedPointFlag(MSG_RESP_SHOP_LOAD reply)
    {
        if (reply.Type == SHOP_TYPE.StDiamond && reply.ShopInfo is { } shop)
        {
            redPointFlag = HasFreeItem(shop.DailyShop?.ShopItem.Values) || HasFreeItem(shop.WeeklyShop?.ShopItem.Values) || HasFreeItem(shop.MonthShop?.ShopItem.Values);
        }
    }

    private void ON_MSG_RESP_SHOP_CATEGORIES_LOAD(MSG_RESP_SHOP_CATEGORIES_LOAD reply)
    {
        _CategoriesMsg = reply;
        RequestShopList();
    }

    private void ON_MSG_RESP_SHOP_LOAD(MSG_RESP_SHOP_LOAD reply)
    {
        CheckRedPointFlag(reply);
        Post(SysMessageTypes.SMT_Shop_Load, reply.RetCode, reply);
    }

    /// <summary>Reports the result of a refresh. The new items arrive when the screen loads the shop again.</summary>
    private void ON_MSG_RESP_SHOP_REFRESH(MSG_RESP_SHOP_REFRESH reply)
    {
        var shop = new MSG_RESP_SHOP_LOAD { RetCode = reply.RetCode, Type = reply.Type, Menu = reply.Menu };
        Post(SysMessageTypes.SMT_Shop_Refresh, reply.RetCode, shop);
    }

    /// <summary>Reports the result of a purchase. If the answer has nothing but the result, adds what was bought.</summary>
    private void ON_MSG_RESP_SHOP_ITEM_BUY(MSG_RESP_SHOP_ITEM_BUY reply)
    {
        if (reply.Type == SHOP_TYPE.StNone)
        {
            (reply.Type, reply.Menu, reply.SlotId, reply.Count) = (_lastPurchase.Type, _lastPurchase.Menu, _lastPurchase.SlotId, _lastPurchase.Count);
        }
        Post(SysMessageTypes.SMT_Shop_Buy, reply.RetCode, reply);
    }

    private void ON_MSG_NOTICE_SHOP_INFO(MSG_NOTICE_SHOP_INFO notice) => redPointFlag = notice.DiamondHint != 0;
}
