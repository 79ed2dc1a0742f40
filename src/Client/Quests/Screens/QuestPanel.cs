using QuestMsg;
using Vantor.Sys.Quest;
using Vantor.UI.Activity.TrigerGiftBag;
using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>
/// The quest panel. Each tab has a page with one kind of quests; the tab "Main" has the side quests. The main quest itself is shown beside every
/// page. To add a tab, add a line to <see cref="_tabs"/> and a button to the skin.
/// </summary>
public sealed partial class QuestPanel : UIBase_Panel
{
    private static readonly Dictionary<int, Tab> _tabs = new()
    {
        [QuestTabs.Main] = new(Feature.MainQuests, static () => Skins.MainQuestPanel_prefab, static page => page.AddComponent<MainQuestPanel>(),
            static () => Quests.GetFinishedQuestCount(QuestSys.Main) > 0 || Quests.GetFinishedQuestCount(QuestSys.Side) > 0),
        [QuestTabs.Daily] = new(Feature.DailyQuests, static () => Skins.DailyQuestPanel_prefab, static page => page.AddComponent<DailyQuestPanel>(),
            static () => Quests.GetFinishedQuestCount(QuestSys.Daily) > 0),
        [QuestTabs.Weekly] = new(Feature.WeeklyQuests, static () => Skins.DailyQuestPanel_prefab, static page => page.AddComponent<WeeklyQuestPanel>(),
            static () => Quests.GetFinishedQuestCount(QuestSys.Weekly) > 0),
        [QuestTabs.Orders] = new(Feature.KingdomOrders, static () => ABResourcesFolder.GetInstance().UI.Quest.OrderQuest.Prefab.OrderQuestPanel_prefab,
            static page => page.AddComponent<OrderQuestPanel>(), static () => OrderQuestSys.GetInstance().HasReward() || OrderQuestSys.GetInstance().OrderQuestActive()),
    };

    /// <summary>The pages, by tab. Each page is created when it is first shown.</summary>
    private readonly Dictionary<int, QuestPanelBase> PanelArray = [];

    private TabCtrl QuestCtrl = null!;

    /// <summary>The page of the selected tab; null until a tab is selected.</summary>
    private QuestPanelBase? _CurPanelBase;
    private MainQuestCard _mainQuest = null!;
    private PlayerResourcesPanel _resourceBar = null!;

    /// <summary>Whether a reward is being claimed. Clicks are blocked until the server answers.</summary>
    private bool _isWaiting;

    /// <summary>A tab of the panel.</summary>
    /// <param name="Add">Adds the page's component to the object that was made from the skin.</param>
    /// <param name="HasNews">Whether a reward can be claimed, or something else on the tab is new.</param>
    private sealed record Tab(FunctionOpenType RequiredFeature, Func<AssetInfo> Skin, Func<SceneObject, QuestPanelBase> Add, Func<bool> HasNews)
    {
        public bool IsOpen => PlayerSys.GetInstance().CheckFunctionOpened(RequiredFeature);

        public bool HasRedDot => IsOpen && HasNews();
    }

    /// <summary>Whether a reward can be claimed, or something else is new, on any tab.</summary>
    public static bool HasNews => Quests.GetFinishedChapter() > 0 || _tabs.Values.Any(static tab => tab.HasRedDot);

    private static QuestSys Quests => QuestSys.GetInstance();

    private static ABResourcesFolder.UIFolder.QuestFolder.PrefabFolder Skins => ABResourcesFolder.GetInstance().UI.Quest.Prefab;

    /// <param name="tab">The tab to select. With null, an open panel keeps its tab, and a new panel selects the first tab with something new.</param>
    public static void Open(int? tab)
    {
        var panel = UIMgr.instance.OpenPanel<QuestPanel>();
        if (tab != null)
        {
            panel.SetSelectedTab(tab.Value);
        }
    }

    /// <summary>Blocks clicks until the server has answered. Call it whenever the player claims a quest's reward.</summary>
    public static void WaitForAnswer()
    {
        var panel = UIMgr.instance.OpenPanel<QuestPanel>(); // returns the open panel; opens it if it is closed
        if (!panel._isWaiting)
        {
            panel._isWaiting = true;
            UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
        }
    }

    public override AssetInfo GetSkinAssetInfo() => Skins.QuestPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(SkinObject);
        Controls.OnClick("Btn_Close", Btn_CloseClick);
        _resourceBar = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        _mainQuest = Controls.Get("MainButton").AddComponent<MainQuestCard>();
        _mainQuest._MainButton.OnMainGoButtonClickEvent += () => Close();
        _mainQuest._MainButton.OnRewardClickCallback += static _ => WaitForAnswer();
        _mainQuest._MainButton.OnPlayRewardOver += OnRefresh;
        ShowMainQuest();

        this.HearResult(SysMessageTypes.SMT_Quset_Refresh, result =>
        {
            if (result == QuestSys.NewDay)
            {
                ShowQuests();
            }
        });
        this.Hear<MSG_RESP_RECEIVE_REWARD>(SysMessageTypes.SMT_Quest_Reward, On_SMT_Quest_Reward);
        HearOrders();

        QuestCtrl = Controls.Get("GO_Tab").AddComponent<TabCtrl>();
        QuestCtrl.InitTab("Btn_Quest");
        QuestCtrl.ItemClickEvent += (_, tab) => OnQuestCtrlClick(tab);
        for (var tab = 0; tab < QuestCtrl.GetTabCount(); tab++)
        {
            QuestCtrl.GetTabObj(tab)!.SetActive(_tabs.ContainsKey(tab));
        }
        foreach (var (id, tab) in _tabs)
        {
            QuestCtrl.ShowWhile(id, () => tab.HasRedDot);
        }
        ShowLocks();
        QuestCtrl.SetSelectedTab(_tabs.Keys.FirstOrDefault(static id => _tabs[id].HasRedDot, QuestTabs.Main));
    }

    /// <summary>Selects a tab as if the player had clicked it.</summary>
    public void SetSelectedTab(int tab) => QuestCtrl.SetSelectedTab(tab);

    public override void Close(bool Immediately = false)
    {
        if (_CurPanelBase != null)
        {
            _CurPanelBase.StopEffect();
        }
        base.Close(Immediately);
    }

    /// <summary>Unblocks clicks, in case the player has closed the panel with the back key before the server has answered.</summary>
    public override void OnClosed()
    {
        EndWait();
        base.OnClosed();
    }

    private void EndWait()
    {
        if (_isWaiting)
        {
            _isWaiting = false;
            UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
        }
    }

    /// <summary>Shows a lock on the tabs whose feature isn't open to the player yet.</summary>
    private void ShowLocks()
    {
        foreach (var (id, tab) in _tabs)
        {
            QuestCtrl.GetTabObj(id)!.Transform.Find("Image_Lock")!.Owner.SetActive(!tab.IsOpen);
        }
    }

    /// <summary>Shows the page of a tab. Returns false if the tab's feature isn't open to the player.</summary>
    private bool OnQuestCtrlClick(int id)
    {
        if (!_tabs.TryGetValue(id, out var tab) || !PlayerSys.GetInstance().CheckFunctionOrExplain(tab.RequiredFeature))
        {
            return false;
        }
        if (_CurPanelBase != null)
        {
            _CurPanelBase.Owner.SetActive(false);
        }
        _CurPanelBase = GetPanel(id, tab);
        _CurPanelBase.Owner.SetActive(true);
        WaitOrderQuestRefresh = false; // the new page doesn't wait for the former page's animation
        ShowMainQuest(); // needed if the tab change has stopped a reward's animation, which updates the main quest at its end
        ShowPage(isNewlySelected: true);
        return true;
    }

    /// <summary>Returns the page of a tab. Creates the page if it doesn't exist yet.</summary>
    private QuestPanelBase GetPanel(int id, Tab tab)
    {
        if (PanelArray.TryGetValue(id, out var existingPage))
        {
            return existingPage;
        }
        var skin = ResourcesManager.Instance.Instantiate(tab.Skin(), Controls.Get("GO_Content").Transform)!;
        var page = tab.Add(skin);
        page.OnCloseEvent += () => Close();
        page.OnRefresh += OnRefresh;
        return PanelArray[id] = page;
    }

    /// <summary>Updates the current page. If no quest is left there, shows a message that says so.</summary>
    /// <param name="isNewlySelected">
    /// Whether the player has just selected the tab. When the page is updated later, daily and weekly quests don't show the message.
    /// </param>
    private void ShowPage(bool isNewlySelected = false)
    {
        var hasContent = _CurPanelBase!.Show();
        var isListEmpty = _CurPanelBase.QuestOver();
        _CurPanelBase.Owner.SetActive(hasContent);
        Controls.Get("GO_Quest_Over").SetActive(!hasContent || (isListEmpty && (isNewlySelected || IsAtOrders)));
    }

    private void OnRefresh()
    {
        PlayOrderUpdateTip(); // announces a rise in prestige, if an order has brought one
        WaitOrderQuestRefresh = false;
        ShowQuests();
    }

    private void ShowMainQuest()
    {
        _mainQuest.Show();
        Controls.Get("Image_PanelBase").SetActive(_mainQuest.Owner.ActiveSelf);
    }

    private void ShowQuests()
    {
        ShowMainQuest();
        if (_CurPanelBase != null)
        {
            ShowPage();
        }
        ShowLocks();
    }

    private void On_SMT_Quest_Reward(MSG_RESP_RECEIVE_REWARD aData)
    {
        EndWait();
        var ok = aData.RetCode == 0;
        var isAnimated = _mainQuest._MainButton.PlayeRewardEffect(ok, _resourceBar) || (_CurPanelBase != null && _CurPanelBase.PlayeRewardEffect(ok, _resourceBar));
        if (!isAnimated && _CurPanelBase != null)
        {
            ShowMainQuest();
            _CurPanelBase.Refresh();
        }
    }

    private void Btn_CloseClick()
    {
        Close();
        TrigerGiftBagPanel.OfferGift(ref Quests.weeklyTrigerGiftId); // a special offer, if a weekly reward box has triggered one
    }
}
