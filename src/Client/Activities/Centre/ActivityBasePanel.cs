using ActivityMsg;
using Vantor.Sys.Activity;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Quest;
using Vantor.Sys.WorldMap;
using Vantor.UI.Main;
using Vantor.UI.MonsterSiege;
using Vantor.UI.WorldMap;

namespace Vantor.UI.Activity;

/// <summary>
/// The event centre: a tab for each current event, and the page of the selected one. Without any event, the panel closes by itself.
/// </summary>
public sealed class ActivityBasePanel : UIBase_Panel
{
    private const float _emptyTimeout = 2;

    /// <summary>The pages that have been created, by the number of their tab.</summary>
    private readonly Dictionary<int, ActivityBase> ActivityViewList = [];
    private TabCtrl _TabCtrl = null!;

    /// <summary>The tab with which the panel begins; -1 until there is an event.</summary>
    private int DefaultTab = -1;

    /// <summary>Seconds until the panel closes if there is still no event.</summary>
    private float DelayClose = _emptyTimeout;

    /// <summary>Whether the publisher's notices can be requested; false while a request is under way.</summary>
    private bool _CanLoadBulletin = true;

    /// <summary>Whether the player has come from the expedition. Then the newcomer ranking is the only tab.</summary>
    private bool IsKingExpTurnTo;

    /// <summary>
    /// Whether the player returns to the expedition once the panel has closed. Stays false if all panels close at once, because the player then goes
    /// elsewhere.
    /// </summary>
    private bool _returnsToExpedition;

    /// <summary>Whether one of the tabs has a red dot.</summary>
    public static bool HasReward => Array.Exists(Enum.GetValues<UiActivityType>(), static tab => GetTabState(tab) is (true, true));

    /// <summary>Whether a message tells the player that there are no events. False if the panel has opened by itself.</summary>
    public bool ShowActivityOverMessage { get; set; } = true;

    /// <param name="tab">The tab to select; null for the first one.</param>
    public static void Open(UiActivityType? tab)
    {
        var centre = UIMgr.instance.OpenPanel<ActivityBasePanel>();
        if (tab is { } chosen)
        {
            centre.SetSelectTab(chosen);
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.ActivityBase.Prefab.ActivityBasePanel_prefab;

    public override void OnCreate()
    {
        NeedPanelBase = false; // no dimmed background
        SkinObject.SetActive(false);
        UITools.GetInstance().FixSafeArea(SkinObject);
        UITools.GetInstance().ShowServerTime(Controls.Get("Text_ServerTime").AddComponent<TimeTextCtrl>());
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        CloseWith("Btn_Close");
        ActivitySys.GetInstance().OneDayShow.SetUpToggle(Controls.Get<Toggle>("Toggle")); // while the toggle is on, the panel opens by itself only once a day

        _TabCtrl = Controls.Get("GO_Tab").AddComponent<TabCtrl>();
        _TabCtrl.InitTab("Btn_Activity");
        _TabCtrl.ItemClickEvent += OnBtn_ActivityClick;
        _TabCtrl.ItemSelectEvent += OnBtn_ActivitySelect;
        foreach (var tab in Enumerable.Range(0, _TabCtrl.GetTabCount()))
        {
            _TabCtrl.ShowWhile(tab, () => GetTabState((UiActivityType)tab).HasReward);
        }

        this.Hear(SysMessageTypes.SMT_Activity_Refresh, ShowTabs); // not RefreshTab, which would also request new data each time
        this.Hear(SysMessageTypes.SMT_Activity_LoadList, RefreshTab);
        this.Hear(SysMessageTypes.SMT_Activity_FirstCharge, RefreshTab);
        this.Hear(SysMessageTypes.SMT_Activity_Bulletin_Load, () =>
        {
            _CanLoadBulletin = true;
            ShowTabs();
        });
        this.Hear(SysMessageTypes.SMT_Activity_Bulletin_Reward, ShowTabs);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_NoobSummary, ShowTabs);
        this.Hear(SysMessageTypes.SMT_CrossDay, RefreshTab);
        this.Hear(SysMessageTypes.SMT_Activity_ClosePanel, () => Close());
        RefreshTab();
        SysTimer.GetInstance().AddOneSecondTimer(OnTimer);
    }

    /// <summary>Called when this panel closes alone, but not when all panels close at once.</summary>
    public override float OnCloseAnimation()
    {
        _returnsToExpedition = IsKingExpTurnTo;
        return base.OnCloseAnimation();
    }

    public override void OnClosed()
    {
        SysTimer.GetInstance().RemoveOneSecondTimer(OnTimer);
        base.OnClosed();
        if (_returnsToExpedition)
        {
            KingExpeditionSys.Enter();
        }
    }

    /// <summary>Selects the first tab.</summary>
    public void ShowDefaultTab() => _TabCtrl.SetSelectedTab(DefaultTab);

    /// <summary>Selects the tab with the gifts for the first top-up, if there are gifts left.</summary>
    public void ShowFirstChargeTabView() => SetSelectTab(UiActivityType.FirstCharge);

    /// <summary>Selects a tab, if its event is available. NoobRankOnly hides all tabs except the newcomer ranking.</summary>
    public void SetSelectTab(UiActivityType tab)
    {
        if (tab == UiActivityType.NoobRankOnly)
        {
            IsKingExpTurnTo = true;
            DefaultTab = -1;
            _TabCtrl.UnSelected();
            ShowTabs(); // selects the tab now, or when the server has sent the state of the newcomer ranking
            return;
        }
        if (GetTabState(tab).IsShown)
        {
            _TabCtrl.SetSelectedTab((int)tab);
        }
    }

    /// <summary>Updates the tabs, and requests their data from the server.</summary>
    public void RefreshTab()
    {
        RequestNextWeek();
        if (IsOpen(Feature.EventCentre))
        {
            ActvityNoobRankSys.GetInstance().RequestNoobSummary();
        }
        if (_CanLoadBulletin)
        {
            _CanLoadBulletin = false;
            ActivityBulletinSys.GetInstance().RequestLoad();
        }
        ShowTabs();
    }

    /// <summary>Shows the tabs of all available events.</summary>
    private void ShowTabs()
    {
        var first = -1;
        for (var tab = 0; tab < _TabCtrl.GetTabCount(); tab++)
        {
            var isShown = GetTabState((UiActivityType)tab).IsShown && (!IsKingExpTurnTo || tab == (int)UiActivityType.NoobRank);
            _TabCtrl.GetTabObj(tab)!.SetActive(isShown);
            first = first < 0 && isShown ? tab : first;
        }
        if (first < 0)
        {
            return;
        }
        if (DefaultTab == -1)
        {
            DefaultTab = first;
            SkinObject.SetActive(true);
            SetFullPanel();
            ShowDefaultTab();
        }
        var chosen = _TabCtrl.GetTabObj(_TabCtrl.GetTabId());
        if (chosen != null && !chosen.ActiveSelf && !ClosesWhenOver((UiActivityType)_TabCtrl.GetTabId()))
        {
            _TabCtrl.SetSelectedTab(first); // the selected event is over
        }
    }

    /// <summary>Asks whether the server has another week of quests, if the player's current week is over.</summary>
    private static void RequestNextWeek()
    {
        if (SevenQuestSys.GetInstance().GetServerQuestStatus() < 0) // -1: the week is over
        {
            SevenQuestSys.GetInstance().RequestNextQuest();
        }
    }

    /// <summary>Whether the panel closes when the countdown on a tab's page ends.</summary>
    private static bool ClosesWhenOver(UiActivityType tab) => tab is UiActivityType.NoobRank or UiActivityType.HeroSummon or UiActivityType.DiamondLegend or UiActivityType.IslandFund;

    private static bool IsOpen(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature);

    /// <summary>Returns whether a tab is shown, and whether it has a red dot.</summary>
    private static (bool IsShown, bool HasReward) GetTabState(UiActivityType tab)
    {
        var activities = ActivitySys.GetInstance();
        if (tab != UiActivityType.FirstCharge && !IsOpen(Feature.EventCentre))
        {
            return (false, false);
        }
        return tab switch
        {
            UiActivityType.SevenQuest => (SevenQuestSys.GetInstance().GetServerQuestStatus() > 0, SevenQuestSys.GetInstance().CheckFinished()),
            UiActivityType.Checkin7Days => Checkin(ACTIVITY_TYPE.AtCheckin7Days),
            UiActivityType.CircularCheckin => Checkin(ACTIVITY_TYPE.AtCircularCheckin),
            UiActivityType.FirstCharge => (activities.HasUnclaimedTopUpGifts(), activities.CheckFirstRecharge()), // whether gifts are left, and whether one can be claimed
            UiActivityType.MonsterSiege => (IsOpen(Feature.MonsterSiege),
                MainMapSys.GetInstance().IsSiegeNew || WorldUIUtil.singleton.CheckFunctionRedPoint(Feature.MonsterSiege)),
            UiActivityType.Bulletin => (ActivityBulletinSys.GetInstance().BulletinList.Count > 0, ActivityBulletinSys.GetInstance().HasReward()),
            UiActivityType.NoobRank => (ActvityNoobRankSys.GetInstance().IsRunning, ActvityNoobRankSys.GetInstance().HasReward),
            UiActivityType.HeroSummon => (IsOpen(Feature.CardDraw) && HeroSummonSys.GetInstance().IsRunning, HeroSummonSys.GetInstance().CheckRedPointFlag()),
            UiActivityType.DiamondLegend => (DiamondLegendSys.CheckActivityIsOpen(), DiamondLegendSys.GetInstance().HasOffer),
            UiActivityType.IslandFund => (IslandFundSys.GetInstance().CheckActivityIsOpen(), IslandFundSys.GetInstance().CheckIsShowRedPoint()),
            _ => (false, false),
        };

        (bool, bool) Checkin(ACTIVITY_TYPE type) => (activities.GetActivity(type) != null, activities.GetCurRewardCount(type) > 0);
    }

    private static ActivityBase CreatePage(UiActivityType tab, Transform parent)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Activity;
        return tab switch
        {
            UiActivityType.SevenQuest => Make<SevenAcitivity>(skins.SevenQuest.Prefab.SevenAcitivity_prefab),
            UiActivityType.Checkin7Days => Make<Checkin7Days>(skins.Checkin.Prefab.Checkin7Days_prefab),
            UiActivityType.CircularCheckin => Make<CheckinDays>(skins.Checkin.Prefab.CheckinDays_prefab),
            UiActivityType.FirstCharge => Make<FirstCharge>(skins.FirstCharge.Prefab.FirstCharge_prefab),
            UiActivityType.MonsterSiege => Make<MonsterSiegeInfo>(ABResourcesFolder.GetInstance().UI.MonsterSiege.Prefab.MonsterSiegeInfo_prefab),
            UiActivityType.Bulletin => Make<ActivityPanel_Bulletin>(skins.Bulletin.Prefab.ActivityPanel_Bulletin_prefab),
            UiActivityType.NoobRank => Make<NoobRankAcitivity>(skins.NoobRank.Prefab.ActivityPanel_NoobRank_prefab),
            UiActivityType.HeroSummon => Make<HeroSummon>(skins.HeroSummon.Prefab.HeroSummon_prefab),
            UiActivityType.DiamondLegend => Make<DiamondLegend>(skins.DiamondLegend.Prefab.DiamondLegend_prefab),
            UiActivityType.IslandFund => Make<IslandFund>(skins.IslandFund.Prefab.IslandFund_prefab),
            _ => throw new ArgumentOutOfRangeException(nameof(tab), tab, null),
        };

        T Make<T>(AssetInfo skin) where T : ActivityBase, new() => ResourcesManager.Instance.Instantiate(skin, parent)!.AddComponent<T>();
    }

    /// <summary>Whether a tab can be selected. If the week of quests has ended, requests the next one.</summary>
    private bool OnBtn_ActivityClick(SceneObject tab, int TabId)
    {
        var isOver = TabId == (int)UiActivityType.SevenQuest && SevenQuestSys.GetInstance().GetServerQuestStatus() < 0;
        if (isOver)
        {
            SevenQuestSys.GetInstance().RequestNextQuest();
        }
        return !isOver;
    }

    private void OnBtn_ActivitySelect(SceneObject tab, bool selected, int TabId)
    {
        var page = GetActivityView(TabId, createIfMissing: selected);
        if (page != null)
        {
            page.Owner.SetActive(selected);
        }
    }

    private ActivityBase? GetActivityView(int TabId, bool createIfMissing)
    {
        if (!ActivityViewList.TryGetValue(TabId, out var page) && createIfMissing)
        {
            page = CreatePage((UiActivityType)TabId, Controls.Get("ActivityContent").Transform);
            page.IsKingExpTurnTo = IsKingExpTurnTo;
            page.CloseActivity = () => Close();
            page.RefreshTab = ShowTabs; // unlike this panel's own RefreshTab, requests nothing
            ActivityViewList.Add(TabId, page);
        }
        return page;
    }

    private void OnTimer(float elapsed)
    {
        const int noEventsText = 150095;
        if (DefaultTab >= 0)
        {
            return;
        }
        DelayClose -= elapsed;
        if (DelayClose <= 0)
        {
            if (ShowActivityOverMessage)
            {
                Toast(noEventsText);
            }
            Close();
        }
    }
}
