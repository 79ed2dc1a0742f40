using Vantor.Battle;
using Vantor.Sys.Mall;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Main;

/// <summary>
/// The main screen, which stays open over the island and the world map. Independent parts of it are <see cref="MainCorner"/>s. Parts that share state are
/// files of this class.
/// </summary>
public sealed partial class MainUI : UIBase_Main
{
    private MessageCorner _shortMessages = null!;
    private ChatCorner _chat = null!;
    private EventCorner _events = null!;

    /// <summary>Parent of the tips over the buildings.</summary>
    private SceneObject GO_Base = null!;

    /// <summary>A shade that can dim the whole screen. Nothing shows it yet.</summary>
    private SceneObject GO_ShadeBase = null!;

    /// <summary>Slides the groups of buttons at the edges of the screen away and back.</summary>
    private UIAnimationGroupCtrl _UIAnimationGroupCtrl = null!;

    /// <summary>Raised when the screen closes, and again when it is destroyed.</summary>
    public event Action? onClose;

    /// <summary>The resource bar of the main screen, to which rewards fly. Other panels have their own bars.</summary>
    public static PlayerResourcesPanel? _PlayerResourcesPanel { get; private set; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Main.MainUI.Prefab.Canvas_Main_prefab;

    public override void OnCreate()
    {
        RegisterSysMsg();
        UITools.GetInstance().FixSafeArea(SkinObject);
        GO_Base = Controls.Get("GO_Base");
        GO_ShadeBase = Controls.Get("GO_ShadeBase");
        _PlayerResourcesPanel = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        _UIAnimationGroupCtrl = SkinObject.GetComponent<UIAnimationGroupCtrl>()!;

        DevTools.UpdateFrame.Open(); // only in debug mode
        _shortMessages = SkinObject.AddComponent<MessageCorner>();
        InitPlayerInfo();
        SkinObject.AddComponent<BattleCorner>();
        InitBars(); // the groups of buttons at the edges, which can slide away
        InitBuild(); // the buttons that lead to the lists of buildings
        InitBuilding(); // the buttons and tips of the buildings on the island
        InitWorldMap();
        InitServerTime();
        InitFeatures();
        SkinObject.AddComponent<FoldableMenus>();
        SkinObject.AddComponent<MapCorner>();
        SkinObject.AddComponent<DungeonCorner>();
        SkinObject.AddComponent<QuestCorner>().QuestClicked += PutDownBuilding;
        SkinObject.AddComponent<FriendsCorner>();
        _chat = SkinObject.AddComponent<ChatCorner>(); // after FriendsCorner, because the chat needs the list of friends
        SkinObject.AddComponent<MailCorner>();
        SkinObject.AddComponent<MiniMapCorner>();
        SkinObject.AddComponent<TeamCorner>();
        SkinObject.AddComponent<TreasureCorner>();
        SkinObject.AddComponent<SiegeCorner>();
        _events = SkinObject.AddComponent<EventCorner>();
        BattlePassSys.GetInstance().RequestBattlePassInfo();
        SkinObject.AddComponent<GuildCorner>();
        SkinObject.AddComponent<LayoutReplies>();
        SkinObject.AddComponent<VisitorCorner>();
        SkinObject.AddComponent<RewardBoxes>();
        SkinObject.AddComponent<TechEffects>();
        SkinObject.AddComponent<GuideCorner>();
        SkinObject.AddComponent<PlatformCorner>();
        SkinObject.AddComponent<GiftOffers>().Changed += CheckFunctionOpen;
        RefreshFunctionUI(Force: true); // the buttons of the features
        CheckFunctionOpen(); // everything else that depends on which features are open
        InitDots();
        SkinObject.AddComponent<MainUICtrl>().OnEnableEvent += OnMainUIEnable;
    }

    public override void OnClosed()
    {
        base.OnClosed();
        onClose?.Invoke();
    }

    public void ShowMainUI()
    {
        // While a battle is being loaded, the clouds must not open here. The battle opens the clouds when it is ready.
        var hasBattle = BattleScheduler.singleton.ECombatPhase != E_CombatPhase.Exit;
        if (!hasBattle)
        {
            CloudPlayer.GetInstance().RemoveSearchCloud(); // opens the clouds that cover the screen during a search for opponents
        }
        SkinObject.SetActive(true);
        _events.ResizeGO_Activity_Base();
    }

    public void HideMainUI() => SkinObject.SetActive(false);

    protected override void Frame()
    {
        BuildingUpdate();
        ColorDots();
    }

    protected override void Destroyed()
    {
        onClose?.Invoke();
        base.Destroyed();
    }

    private void RegisterSysMsg()
    {
        RegisterSysMsg_Function();
        RegisterSysMsg_Dots();
        RegisterSysMsg_PlayerInfo();
        RegisterSysMsg_Bars();
        RegisterSysMsg_Build();
        RegisterSysMsg_Building();
        RegisterSysMsg_Role();
        RegisterSysMsg_WorldMap();
        this.Hear(SysMessageTypes.SMT_ViewStatusExchange, On_SMT_ViewStatusExchange);
        this.Hear(SysMessageTypes.SMT_UI_ShowMainUI, On_SMT_UI_ShowMainUI);
        this.Hear(SysMessageTypes.SMT_UI_HideMainUI, HideMainUI);
        this.Hear(SysMessageTypes.SMT_RefreshServerTime, ShowServerTime);
    }

    /// <summary>Updates the events, because some may have started or ended while the screen was hidden.</summary>
    private void OnMainUIEnable() => _events.ResizeGO_Activity_Base();

    private void On_SMT_ViewStatusExchange() => GO_Base.SetActive(SceneController.CurView == E_ViewStatus.HOME);

    private void On_SMT_UI_ShowMainUI()
    {
        if (!UIMgr.instance.HasPanel(UILayer.Panel))
        {
            UIMgr.instance.HidePanelBase(UILayer.Panel); // the background that catches clicks beside a panel
        }
        ShowMainUI();
    }
}
