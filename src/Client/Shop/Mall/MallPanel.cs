using ActivityMsg;
using Vantor.Sys.Mall;
using Vantor.UI.Main;
using Vantor.UI.Shop;

namespace Vantor.UI.Mall;

/// <summary>The mall, a page for each kind of offer. Who opens it chooses the tab.</summary>
public sealed class MallPanel : UIBase_Panel
{
    public const int Gifts = 0;
    public const int Gems = 1;
    public const int Resources = 2;
    public const int Shops = 3;
    public const int Cards = 4;
    public const int Passes = 6;
    public const int StarterGifts = 7;

    private const int _notYet = 5;

    private readonly NestPanel _pages = new();
    private TabCtrl tabCtrl = null!;

    private MallPage? _page;

    /// <summary>The shop or the pass that was asked for; below 0 for none.</summary>
    public int SubTabId { get; private set; } = -1;

    /// <summary>The balances on top: each page says which ones it needs.</summary>
    public PlayerResourcesPanel playerResourcesPanel { get; private set; } = null!;

    /// <summary>Tells the player what is missing if there is no mall for him yet.</summary>
    public static void Open(int tabId, int subTabId = -1)
    {
        if (PlayerSys.GetInstance().AskForFunction(FunctionOpenType.商城))
        {
            UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(tabId, subTabId);
        }
    }

    /// <summary>The gifts for the player's levels, which have no tab.</summary>
    public static void OpenLordLvGift()
    {
        Open(Passes, (int)BattlePassType.LordLevel);
        if (UIMgr.instance.GetCurPanel(UILayer.Panel) is MallPanel { _page: MallPanel_Passes passes })
        {
            passes.ShowLordLvGiftContent();
        }
    }

    public static void ShowRewardTip(IEnumerable<QuestReward> rewards)
    {
        var bought = UIMgr.instance.OpenPanel<RewardInfo>();
        bought.ShowItemList([.. rewards], Text(SharedTexts.YourReward), "");
        bought.OfferToOpen();
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mall.Prefab.MallPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.OnClick("Button_Close", () => Close(Immediately: true));
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        Controls.OnClick("Button_Quest", platform.ShowParley);
        Controls.Get("Button_Quest").SetActive(platform.HasHelpDesk);
        playerResourcesPanel = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        tabCtrl = Controls.Get("GO_TypeTab").AddComponent<TabCtrl>();
        tabCtrl.InitTab("Button_Tab");
        tabCtrl.ItemClickEvent += OnTabClickEvent;
        tabCtrl.GetTabObj(_notYet)!.SetActive(false);
        tabCtrl.GetTabObj(Passes)!.SetActive(ContentBase.All.Any(static pass => pass.CheckOpened()));
        RefreshFlags();
        this.Hear(SysMessageTypes.SMT_Mall_ClosePanel, On_SMT_Mall_ClosePanel);
        this.Hear<MSG_RESP_ACTIVITY_BUY_GIFT>(SysMessageTypes.SMT_Activity_Buy, On_SMT_Activity_Buy);
        this.Hear(SysMessageTypes.SMT_CrossDay, On_SMT_CrossDay);
        this.Hear(SysMessageTypes.SMT_BattlePass_Refresh, RefreshFlags);
        this.Hear(SysMessageTypes.SMT_LordLvGift_Refresh, RefreshFlags);
        this.Hear(SysMessageTypes.SMT_Shop_Load, RefreshFlags);
    }

    /// <param name="subTabId">Which of the shops, or the <see cref="BattlePassType"/>.</param>
    public void SelectMallTab(int tabId, int subTabId)
    {
        SubTabId = subTabId;
        tabCtrl.SetSelectedTab(tabCtrl.GetTabObj(tabId)!.ActiveSelf ? tabId : Gifts);
        SubTabId = -1;
        if (_page == null)
        {
            tabCtrl.SetSelectedTab(Gifts); // the shops are closed, and an empty mall is no answer
        }
    }

    /// <summary>A red dot on the tabs where something is free.</summary>
    public void RefreshFlags()
    {
        Flag(Gifts, MallSys.GetInstance().HasFreeGift());
        Flag(Shops, MallPanel_Shop.HasFreeGood);
        Flag(Cards, DailyCycleCardSys.GetInstance().HasSomething());
        Flag(Passes, ContentBase.All.Any(static pass => pass.HasReward));
    }

    public override void OnClosed()
    {
        _pages.Close();
        base.OnClosed();
    }

    private void Flag(int tab, bool isShown) => tabCtrl.GetTabObj(tab)!.Transform.Find("Image_Flag")!.Owner.SetActive(isShown);

    private void ReloadPage()
    {
        if (_page != null)
        {
            _page.Reload();
        }
    }

    /// <summary>Takes along what lies above it: the player can't have come there but from here.</summary>
    private void On_SMT_Mall_ClosePanel()
    {
        UIMgr.instance.MakeRoom(UILayer.Panel);
        while (UIMgr.instance.GetCurPanel(UILayer.Panel) != this)
        {
            UIMgr.instance.GetCurPanel(UILayer.Panel)!.Close(Immediately: true);
        }
        Close(Immediately: true);
    }

    /// <summary>Triggered gifts are the main screen's, which shows what they brought.</summary>
    private void On_SMT_Activity_Buy(MSG_RESP_ACTIVITY_BUY_GIFT bought)
    {
        if (bought.GiftType == ACTIVITY_TYPE.AtDailyGift
            && SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(bought.GiftId) is { } gift)
        {
            ShowRewardTip(gift.ItemLsit);
            ReloadPage();
            RefreshFlags(); // the player may be on another page by now
        }
    }

    /// <summary>A new day brings new gifts.</summary>
    private void On_SMT_CrossDay()
    {
        ReloadPage();
        RefreshFlags();
    }

    private bool OnTabClickEvent(SceneObject tab, int TabId)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Mall;
        MallPage? page = TabId switch
        {
            Gifts => Open<GemGiftContent>(skins.DailyGift.Prefab.Mall_DailyGift_prefab),
            Gems => Open<MallPanel_Token>(skins.Token.Prefab.Mall_Token_prefab),
            Resources => Open<MallPanel_Res>(skins.BuyRes.Prefab.Mall_ResTransform_prefab),
            Shops when !PlayerSys.GetInstance().AskForFunction(FunctionOpenType.友情商店) => null,
            Shops => Open<MallPanel_Shop>(skins.FuncShop.Prefab.Mall_FuncShop_prefab),
            Passes => Open<MallPanel_Passes>(skins.BattlePass.Prefab.BattlePassContent_prefab),
            Cards => Open<MallPanel_Cards>(skins.WeekMonthCard.Prefab.Mall_DailyCycleCard_prefab),
            StarterGifts => Open<MallPanel_NoviceGift>(skins.NoviceGift.Prefab.Mall_NoviceGift_prefab),
            _ => null,
        };
        return page != null;

        MallPage? Open<T>(AssetInfo skin) where T : MallPage, new()
        {
            playerResourcesPanel.HideGuildShopRes();
            var page = _pages.Open<T>(TabId, skin, Controls.Get("GO_Content").Transform);
            page!.Open(this);
            return _page = page;
        }
    }
}
