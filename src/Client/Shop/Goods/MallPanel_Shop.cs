using Google.Protobuf.Collections;
using ShopMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Shop;
using Vantor.UI.Main;
using Vantor.UI.Mall;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Shop;

/// <summary>The page with the shops, one tab each. A shop has up to three shelves, whose items change every day, week or month.</summary>
public sealed class MallPanel_Shop : MallPage
{
    // The tabs of the page.
    public const int Town = 0;
    public const int Arena = 1;
    public const int Guild = 2;
    public const int Gems = 3;
    public const int Friends = 4;

    /// <summary>The shops in the order of their tabs.</summary>
    private static readonly SHOP_TYPE[] _shops = [SHOP_TYPE.StMysterious, SHOP_TYPE.StArena, SHOP_TYPE.StGuild, SHOP_TYPE.StDiamond, SHOP_TYPE.StFsPoint];

    /// <summary>The shelves, which the server calls menus, with the text ids for the line above each of them.</summary>
    private static readonly (MENU_TYPE Menu, string Name, int Text, int GemText)[] _shelves =
    [
        (MENU_TYPE.MtDaily, "Daily", 405013, 405259),
        (MENU_TYPE.MtWeekly, "Weekly", 405014, 405260),
        (MENU_TYPE.MtMonth, "Monthly", 93513, 405261),
    ];

    /// <summary>For each of the shelves, the countdown until its items change.</summary>
    private readonly List<TimeTextCtrl> _times = [];
    private TabCtrl funcTabCtrl = null!;

    /// <summary>The button that replaces items early. Hidden, because no shop offers this now.</summary>
    private ShopRefresh _refresh = null!;
    private SHOP_TYPE curShopType;

    /// <summary>The shelf of the item that the player clicked last.</summary>
    private MENU_TYPE curMenuType = MENU_TYPE.MtDaily;

    /// <summary>The items of the open shop; null until they have been loaded.</summary>
    private SHOP_INFO? _stock;

    /// <summary>Whether the gem shop has a free item for the player. False while the page with the shops is locked.</summary>
    public static bool HasFreeItem => ShopSys.GetInstance().RedPointFlag && PlayerSys.GetInstance().CheckFunctionOpened(Feature.FriendshipShop); // this feature unlocks the page

    public override void Init()
    {
        funcTabCtrl = Controls.Get("GO_FuncTop").AddComponent<TabCtrl>();
        funcTabCtrl.InitTab("Btn_Type");
        funcTabCtrl.ItemClickEvent += OnFuncTabClickEvent;
        _refresh = new(Controls, type => ShopSys.GetInstance().RequestRefreshShop(curShopType, curMenuType, type));
        foreach (var (menu, name, _, _) in _shelves)
        {
            var time = Controls.Get($"Text_{name}RefreshTime").AddComponent<TimeTextCtrl>();
            time.TimeOverEvent += () => OnTimeOver(menu);
            _times.Add(time);
        }
        Controls.ShowWhile("Image_Free", static () => HasFreeItem); // the red dot on the gem shop's tab
        this.Hear<MSG_RESP_SHOP_LOAD>(SysMessageTypes.SMT_Shop_Load, ShowLoadedShop);
        this.Hear<MSG_RESP_SHOP_LOAD>(SysMessageTypes.SMT_Shop_Refresh, FinishRefresh);
        this.Hear<MSG_RESP_SHOP_ITEM_BUY>(SysMessageTypes.SMT_Shop_Buy, ReportPurchase);
        this.Hear(SysMessageTypes.SMT_PlayerResourceUpdate, RefreshShopView);
        ClearShopData();
    }

    /// <summary>Opens the requested shop, or the shop that was open last. If that shop is locked, opens the friendship shop instead.</summary>
    public void ShowShopView()
    {
        funcTabCtrl.SetSelectedTab(Mall.shopSubTabId);
        if (funcTabCtrl.GetTabId() != Mall.shopSubTabId)
        {
            funcTabCtrl.SetSelectedTab(Friends);
        }
    }

    /// <summary>Whether a shop is open to the player. If it isn't, tells the player what is missing.</summary>
    private static bool CheckShopOpened(SHOP_TYPE shop)
    {
        if (shop == SHOP_TYPE.StGuild && !GuildSys.GetInstance().hasGuild)
        {
            Toast(SharedTexts.NoGuild);
            return false;
        }
        return shop switch
        {
            SHOP_TYPE.StMysterious => PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.TownShop),
            SHOP_TYPE.StArena => PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.ArenaShop),
            SHOP_TYPE.StFsPoint => PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.FriendshipShop),
            _ => true,
        };
    }

    /// <summary>Loads the shop of a clicked tab. Returns false if the shop is locked.</summary>
    private bool OnFuncTabClickEvent(SceneObject tab, int tabId)
    {
        if (!CheckShopOpened(_shops[tabId]))
        {
            return false;
        }
        ClearShopData();
        ShopSys.GetInstance().RequestLoadShop(_shops[tabId]);
        Mall.shopSubTabId = tabId;
        return true;
    }

    private void ClearShopData()
    {
        curShopType = SHOP_TYPE.StNone;
        curMenuType = MENU_TYPE.MtDaily;
        _stock = null;
        CreateShopView();
    }

    private void ShowBalances()
    {
        if (!IsShown)
        {
            return;
        }
        switch (curShopType)
        {
            case SHOP_TYPE.StGuild:
                Mall.playerResourcesPanel.Show(GuildContribution, Balance.Gems);
                break;
            case SHOP_TYPE.StArena:
                Mall.playerResourcesPanel.Show(ArenaCoins, Balance.Gems);
                break;
            case SHOP_TYPE.StFsPoint:
                Mall.playerResourcesPanel.Show(FriendshipPoints, Balance.Gems);
                break;
            default:
                Mall.playerResourcesPanel.Show(Gold, Crystal, Balance.Gems);
                break;
        }
    }

    /// <summary>Shows the shelves of the shop and their items.</summary>
    private void CreateShopView()
    {
        var width = CellWidth();
        for (var i = 0; i < _shelves.Length; i++)
        {
            var (menu, name, text, gemText) = _shelves[i];
            var (items, locked, expires) = GetShelf(menu);
            Controls.Get($"GO_{name}").SetActive(items != null);
            if (items == null)
            {
                continue;
            }
            var countdownText = Text(curShopType == SHOP_TYPE.StDiamond ? gemText : text);
            _times[i].ShowTime(SysMgr.GetInstance().SecondsUntil(expires), styleTxt: countdownText.Contains("{0}", StringComparison.Ordinal) ? countdownText : countdownText + "{0}", aType: TimeTextType.TwoTime);
            var shelf = Controls.Get($"GO_{name}Parent");
            var grid = shelf.GetComponent<GridLayout>()!;
            grid.CellSize = grid.CellSize with { X = width };
            SetItemData(shelf.Transform, menu, name, items, locked);
        }
    }

    /// <summary>Returns the width of an item's cell. Shops with few items have wider cells.</summary>
    private float CellWidth()
    {
        const int maxColumns = 6;
        const int minColumns = 4;
        const float gap = 8;
        var width = ((RectTransform)Controls.Get("SV_Shelves").Transform).Size.X;
        var maxItems = _shelves.Max(shelf => GetShelf(shelf.Menu) is ({ } items, var locked, _) ? items.Count + locked : 0);
        var inRow = maxItems == 0 ? maxColumns : Math.Clamp(maxItems, minColumns, maxColumns);
        return MathF.Floor((width + gap) / inRow) - gap;
    }

    /// <summary>Returns what a shelf contains, the number of its locked slots, and when its items change. The items are null if the shop has no such shelf.</summary>
    private (MapField<uint, SHOP_ITEM>? Items, int Locked, ulong Expires) GetShelf(MENU_TYPE menu) => menu switch
    {
        MENU_TYPE.MtDaily when _stock is { DailyAvailable: true, DailyShop: { } shelf } => (shelf.ShopItem, shelf.MaxNumber - shelf.Number, shelf.ExpireAt),
        MENU_TYPE.MtWeekly when _stock is { WeeklyAvailable: true, WeeklyShop: { } shelf } => (shelf.ShopItem, shelf.MaxNumber - shelf.Number, shelf.ExpireAt),
        MENU_TYPE.MtMonth when _stock is { MonthAvailable: true, MonthShop: { } shelf } => (shelf.ShopItem, shelf.MaxNumber - shelf.Number, shelf.ExpireAt),
        _ => (null, 0, 0),
    };

    /// <param name="name">Start of the cells' names: Daily1, Daily2 and so on.</param>
    /// <param name="locked">Number of locked slots after the items. They open at higher levels of the player.</param>
    private void SetItemData(Transform parent, MENU_TYPE menu, string name, MapField<uint, SHOP_ITEM> items, int locked)
    {
        // If BuyFlag is 1, the player chooses how many of an item to buy.
        var goods = items.OrderBy(static item => item.Value.ListId).Select(item => new Local_ShopItem(curShopType, menu, item.Key, item.Value, CanChooseCount: _stock!.BuyFlag == 1)).ToList();
        for (var i = parent.ChildCount; i < goods.Count + locked; i++)
        {
            SceneObject.Instantiate(ABResourcesFolder.GetInstance().UI.Shop.Prefab.ShopPanel_Item_prefab.LoadTemplate(), parent).Name = $"{name}{i + 1}";
        }
        for (var i = 0; i < parent.ChildCount; i++)
        {
            var cell = parent.Child(i).Owner;
            cell.SetActive(i < goods.Count + locked);
            if (i < goods.Count)
            {
                cell.GetOrAddComponent<ShopPanel_Item>().InitItem(goods[i], OnItemClickEvent);
            }
            else if (i < goods.Count + locked)
            {
                cell.GetOrAddComponent<ShopPanel_Item>().ShowLocked(SchemeMgr.singleton.GetShopInfoMgr().GetUnlockLevel((int)curShopType, i + 1));
            }
        }
    }

    /// <summary>Shows the loaded shop. Ignores the answer if the player has switched to another shop.</summary>
    private void ShowLoadedShop(MSG_RESP_SHOP_LOAD reply)
    {
        if (reply.ShopInfo is not { } stock)
        {
            Log.Error("ShopData Is Null...");
        }
        else if (reply.Type == ShopSys.GetInstance().CurRequestShopType)
        {
            curShopType = reply.Type;
            UpdateStock(stock);
            _refresh.ResetRefreshCount(_stock!.DailyShop ?? new());
            ShowBalances();
            CreateShopView();
        }
    }

    /// <summary>Takes over the shelves in an answer. The others stay, because a server may send each shelf in an answer of its own.</summary>
    private void UpdateStock(SHOP_INFO stock)
    {
        _stock ??= new SHOP_INFO();
        _stock.BuyFlag = stock.BuyFlag;
        if (stock.DailyAvailable)
        {
            (_stock.DailyAvailable, _stock.DailyShop) = (true, stock.DailyShop);
        }
        if (stock.WeeklyAvailable)
        {
            (_stock.WeeklyAvailable, _stock.WeeklyShop) = (true, stock.WeeklyShop);
        }
        if (stock.MonthAvailable)
        {
            (_stock.MonthAvailable, _stock.MonthShop) = (true, stock.MonthShop);
        }
    }

    private void OnItemClickEvent(Local_ShopItem good)
    {
        curMenuType = good.Menu;
        UIMgr.instance.OpenPanel<ShopItemTip>().ShowItemTip(good);
    }

    /// <summary>Requests new items for an expired shelf.</summary>
    private void OnTimeOver(MENU_TYPE menu) => ShopSys.GetInstance().RequestRefreshShop(curShopType, menu, REFRESH_TYPE.RtAuto);

    private void FinishRefresh(int Result, MSG_RESP_SHOP_LOAD reply)
    {
        _refresh.Finish(Result);
        if (Result == 0 && reply.Type == curShopType)
        {
            ShopSys.GetInstance().RequestLoadShop(curShopType);
        }
    }

    /// <summary>Reports a purchase. Then updates the shop, even after a refusal, because the items may be out of date.</summary>
    private void ReportPurchase(int Result, MSG_RESP_SHOP_ITEM_BUY reply)
    {
        if (Result != 0)
        {
            MessagePanelMgr.GetInstance().ShowRefusal(Result, $"The shop {reply.Type} refuses a purchase: {(ShopRetCode)Result}", GetRefusalText((ShopRetCode)Result));
        }
        else if (reply.Type == curShopType && GetShelf(reply.Menu).Items is { } items && items.TryGetValue(reply.SlotId, out var good))
        {
            var rewardPanel = UIMgr.instance.OpenPanel<RewardInfo>();
            rewardPanel.ShowItemList([new() { ItemId = (int)good.Item.ItemId, Num = (int)reply.Count }], Text(SharedTexts.ThanksForPurchase), "");
            rewardPanel.OfferToUseReward();
        }
        RefreshShopView();
    }

    /// <summary>Returns the id of the text for a refused purchase; 0 for none.</summary>
    private static int GetRefusalText(ShopRetCode code) => code switch
    {
        ShopRetCode.Msg_Error_Shop_Sell_Out => SharedTexts.SoldOut,
        ShopRetCode.Msg_Error_Shop_Not_Enough_Res => SharedTexts.TooExpensive,
        ShopRetCode.Msg_Error_Shop_Bag_Full => SharedTexts.BagIsFull,
        ShopRetCode.Msg_Error_Shop_Invalid_Slot_Id or ShopRetCode.Msg_Error_Shop_Invalid_Buy_Count => SharedTexts.HasChanged, // new items since midnight, or the item was bought on another device
        _ => 0,
    };

    /// <summary>Updates the shop after a purchase or a change of the player's resources.</summary>
    private void RefreshShopView()
    {
        if (curShopType != SHOP_TYPE.StNone && IsShown)
        {
            // RtAuto replaces only expired items. After the answer, FinishRefresh loads all shelves again.
            ShopSys.GetInstance().RequestRefreshShop(curShopType, curMenuType, REFRESH_TYPE.RtAuto);
        }
    }
}
