using ActivityMsg;
using Vantor.Sys.Mall;
using Vantor.UI.Main;
using Vantor.UI.Shop;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Mall;

/// <summary>The screen of the mall, with a page for each kind of offer. The caller has to select a tab.</summary>
public sealed partial class MallPanel : UIBase_Panel
{
    public const int Gifts = 0;
    public const int Gems = 1;
    public const int Resources = 2;
    public const int Shops = 3;

    /// <summary>The tab with the weekly and the monthly card.</summary>
    public const int Cards = 4;
    public const int Passes = 6;
    public const int StarterSets = 7;

    private const int _unusedTab = 5;

    private readonly NestPanel _pages = new();

    private TabCtrl tabCtrl = null!;

    /// <summary>The page of the tab <see cref="Gifts"/>; null until the player opens it.</summary>
    private GemGiftContent? _gemGiftContent;
    private MallPanel_Passes? _passes;

    /// <summary>Raised when the player closes the mall; the argument is whether a gift, card or pass has a reward.</summary>
    public event Action<bool>? MallPanelCloseEvent;

    /// <summary>Index of the selected tab; -1 before one is selected.</summary>
    public int curTabId => tabCtrl.GetTabId();

    /// <summary>The shop that opens when the tab of the shops is selected.</summary>
    public int shopSubTabId { get; set; } = MallPanel_Shop.Friends;

    /// <summary>The pass that opens when the tab of the passes is selected, a <see cref="BattlePassType"/>.</summary>
    public int battlePassSubTabId { get; set; } = (int)BattlePassType.ArenaRank;

    /// <summary>The player's resources at the top of the screen.</summary>
    public PlayerResourcesPanel playerResourcesPanel { get; private set; } = null!;

    /// <summary>Opens a tab of the mall, or tells the player why the mall is still locked.</summary>
    public static void Open(int tabId, int subTabId = 0)
    {
        if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.Mall))
        {
            UIMgr.instance.OpenPanel<MallPanel>().SelectMallTab(tabId, subTabId);
        }
    }

    /// <summary>Opens the level gifts. Players see no tab for them in the mall.</summary>
    public static void OpenLordLvGift()
    {
        Open(Passes, (int)BattlePassType.LordLevel);
        if (UIMgr.instance.GetCurPanel(UILayer.Panel) is MallPanel { curTabId: Passes } mall)
        {
            mall._passes!.ShowLordLvGiftContent();
        }
    }

    public static void ShowRewardTip(IEnumerable<QuestReward> rewards)
    {
        var rewardPanel = UIMgr.instance.OpenPanel<RewardInfo>();
        rewardPanel.ShowItemList([.. rewards], Text(SharedTexts.YourReward), "");
        rewardPanel.OfferToUseReward();
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mall.Prefab.MallPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.OnClick("Button_Close", OnButtonCloseClick);
        var platform = PlateformInterface.GetInstance().GetPlateformInterface();
        Controls.OnClick("Button_Quest", platform.ShowParley); // opens the help desk
        Controls.Get("Button_Quest").SetActive(platform.HasHelpDesk);
        playerResourcesPanel = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        tabCtrl = Controls.Get("GO_TypeTab").AddComponent<TabCtrl>();
        tabCtrl.InitTab("Button_Tab");
        tabCtrl.ItemClickEvent += (_, TabId) => OnTabClickEvent(TabId);
        tabCtrl.GetTabObj(_unusedTab)!.SetActive(false);
        tabCtrl.GetTabObj(Passes)!.SetActive(BattlePassSys.GetInstance().HasPass || PlayerSys.GetInstance().CheckFunctionOpened(Feature.LevelGifts));
        tabCtrl.ShowWhile(Gifts, HasFreeGift);
        tabCtrl.ShowWhile(Shops, static () => MallPanel_Shop.HasFreeItem);
        tabCtrl.ShowWhile(Cards, DailyCycleCardSys.GetInstance().HasFreeCardOrReward);
        tabCtrl.ShowWhile(Passes, static () => BattlePassSys.GetInstance().showRedPoint || LordLvGiftSys.GetInstance().showRedPoint);

        this.Hear(SysMessageTypes.SMT_Mall_ClosePanel, () => UIMgr.instance.CloseFirstPanel()); // on the back key, closes the newest panel: the mall or a dialog above it
        this.Hear<MSG_RESP_ACTIVITY_BUY_GIFT>(SysMessageTypes.SMT_Activity_Buy, ShowBoughtGift);
        this.Hear(SysMessageTypes.SMT_CrossDay, RefreshGifts); // a new day brings new gifts
        if (BattlePassSys.GetInstance().battlePassInfo == null)
        {
            BattlePassSys.GetInstance().RequestBattlePassInfo(); // for the red dot
        }
    }

    /// <param name="SubTabId">
    /// For the passes, the <see cref="BattlePassType"/>. For the shops, the shop, such as <see cref="MallPanel_Shop.Town"/>. Not used for other tabs.
    /// </param>
    public void SelectMallTab(int tabId, int SubTabId)
    {
        if (tabId == Passes)
        {
            battlePassSubTabId = SubTabId;
        }
        else if (tabId == Shops)
        {
            shopSubTabId = SubTabId;
        }
        tabCtrl.SetSelectedTab(tabCtrl.GetTabObj(tabId)!.ActiveSelf ? tabId : Gifts);
        if (curTabId < 0)
        {
            tabCtrl.SetSelectedTab(Gifts); // the shops are still locked; without a selected tab, the mall would be empty
        }
        if (tabId == Passes && curTabId == Passes)
        {
            _passes!.SelectPass(SubTabId);
        }
    }

    public override bool OnCloseQuery()
    {
        OnButtonCloseClick(); // closes at once, without an animation
        return false;
    }

    public override void OnClosed()
    {
        _pages.Close();
        base.OnClosed();
    }

    private static bool HasFreeGift() => MallSys.GetInstance().GetFreeGifts().Any(MallSys.IsAvailable);

    private void OnButtonCloseClick()
    {
        Close(Immediately: true);
        UIMgr.instance.BlockClicksBriefly();
        MallPanelCloseEvent?.Invoke(MallSys.GetInstance().showRedPoint);
    }

    /// <summary>Shows what a bought gift contained, except for special offers.</summary>
    private void ShowBoughtGift(MSG_RESP_ACTIVITY_BUY_GIFT bought)
    {
        if (bought.GiftType == ACTIVITY_TYPE.AtDailyGift
            && SchemeMgr.singleton.GetActivityInfoMgr().GetDailyGiftInfo(bought.GiftId) is { } gift)
        {
            ShowRewardTip(gift.ItemLsit);
            RefreshGifts();
        }
    }

    private void RefreshGifts()
    {
        if (_gemGiftContent != null && _gemGiftContent.IsShown)
        {
            _gemGiftContent.Init(isRefresh: true);
        }
    }

    /// <summary>Opens the page of a tab. Returns false if the player can't open it yet.</summary>
    private bool OnTabClickEvent(int TabId)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Mall;
        switch (TabId)
        {
            case Gifts:
                SelectGiftTypeShow();
                return true;
            case Gems:
                OpenPage<MallPanel_Token>(TabId, skins.Token.Prefab.Mall_Token_prefab).CreateTokenTabView();
                return true;
            case Resources:
                OpenPage<MallPanel_Res>(TabId, skins.BuyRes.Prefab.Mall_ResTransform_prefab).CreateResourceTabView();
                return true;
            case Shops when PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.FriendshipShop):
                OpenPage<MallPanel_Shop>(TabId, skins.FuncShop.Prefab.Mall_FuncShop_prefab).ShowShopView();
                return true;
            case Cards:
                OpenPage<MallPanel_Cards>(TabId, skins.WeekMonthCard.Prefab.Mall_DailyCycleCard_prefab).ShowDailyCycleCardView();
                return true;
            case Passes:
                _passes = OpenPage<MallPanel_Passes>(TabId, skins.BattlePass.Prefab.BattlePassContent_prefab);
                _passes.ShowBattlePassView();
                return true;
            case StarterSets:
                OpenPage<MallPanel_NoviceGift>(TabId, skins.NoviceGift.Prefab.Mall_NoviceGift_prefab).CreateNoviceGiftItem();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Opens the page of the gifts.</summary>
    private void SelectGiftTypeShow()
    {
        _gemGiftContent = OpenPage<GemGiftContent>(Gifts, ABResourcesFolder.GetInstance().UI.Mall.DailyGift.Prefab.Mall_DailyGift_prefab);
        _gemGiftContent.Init(isRefresh: false);
    }

    private T OpenPage<T>(int TabId, AssetInfo skin) where T : MallPage, new()
    {
        playerResourcesPanel.Show(Gold, Crystal, Balance.Gems);
        var page = _pages.Open<T>(TabId, skin, Controls.Get("GO_Content").Transform)!;
        page.Mall = this;
        return page;
    }
}
