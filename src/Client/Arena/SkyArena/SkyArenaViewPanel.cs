using ArenaMsg;
using Assets.Scripts.Sys.Arena;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.Sys.Arena;
using Vantor.Sys.Hero;
using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mall;
using Vantor.UI.Arena.Peak;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Main;
using Vantor.UI.Rank;

namespace Vantor.UI.Arena.SkyArena;

/// <summary>
/// The screen of the Sky Arena: the player's tier, the boxes won in battles, and the button for the next battle. The first battles are for training, the next
/// ones are raids, and later ones take place in the Peak Arena.
/// </summary>
public sealed partial class SkyArenaViewPanel : UIBase_Panel
{
    private static readonly AssetInfo _trainingGround = new("buildings.vantor_ab", "TrainingGround.prefab");

    /// <summary>Key of the setting that is true from the last training battle until the raids have been announced.</summary>
    private const string _isNewKey = "SkyArenaIsNew";

    /// <summary>The heroes on the stage, and their sides: -1 for the left, 1 for the right.</summary>
    private readonly List<(SceneObject Model, int Side)> _heroes = [];
    private ArenaStage _stage = null!;

    /// <summary>Whether the player hasn't won all training battles yet.</summary>
    internal static bool IsTraining => !SchemeMgr.singleton.GetTrainingCampInfoMgr().IsFinishTrainingCamp(TrainingsWon);

    private static int TrainingsWon => KingExpeditionSys.GetInstance().GetKingExpeditionData()?.NoviceDuplicateIndex ?? 0;

    /// <summary>Whether raids are unlocked on this screen. <c>Feature.Raids</c> unlocks them on the <c>BattleInletPanel</c>.</summary>
    private static bool CanRaid => PlayerSys.GetInstance().CheckFunctionOpened(Feature.SkyArena);

    /// <summary>Whether this screen shows the Peak Arena instead of the raids.</summary>
    private static bool IsPeak => ArenaTiers.Arena == EM_ARENA_TYPE.EArenaPeak;

    /// <summary>Whether the Peak Arena's own screen is open.</summary>
    private static bool IsPeakArenaShown => UIMgr.instance.PanelOpened<ArenaPeakViewPanel>();

    /// <param name="changePoint">Points gained or lost in the last battle, or gained by an advert; 0 if the player comes from elsewhere.</param>
    /// <param name="offersAdvert">Whether an advert can be offered to improve the result.</param>
    public static void Open(int changePoint = 0, bool offersAdvert = true)
    {
        var arena = UIMgr.instance.OpenPanel<SkyArenaViewPanel>();
        arena.SetChangePointValue(changePoint);
        arena.SetIsAnainShow(offersAdvert);
        if (IsTraining)
        {
            arena.ShowTrainingCamp();
        }
        else
        {
            arena.InitSkyArenaView();
            if (changePoint == 0) // the announcement would cover the result of a battle, so it waits until the screen opens again
            {
                AnnounceRaids();
            }
        }
    }

    /// <param name="points">The change of arena points through the battle. The local servers always send 0.</param>
    public static void ReturnFromTraining(int points)
    {
        UserDataManager.GetInstance().SetBool(_isNewKey, !IsTraining);
        Open(points);
    }

    private static void AnnounceRaids()
    {
        if (CanRaid && UserDataManager.GetInstance().GetBool(_isNewKey))
        {
            UserDataManager.GetInstance().SetBool(_isNewKey, false);
            UIMgr.instance.OpenPanel<SkyArenaOpenPanel>().ShowNoviceDungeon(); // despite its name, shows the tier in which the player begins
        }
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.SkyArena.Prefab.SkyArenaViewPanel_prefab;

    public override void OnCreate()
    {
        const int rulesText = 306066;
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        CloseWith("Button_Close", "Button_BackToHome");
        Controls.OnClick("Button_Battle", OnButtonBattleClick);
        Controls.OnClick("Button_Raids", static () =>
        {
            if (!BattleInletPage.WarnIfSearching())
            {
                UIMgr.instance.OpenPanel<BattleInletPanel>().OpenPlunderTab();
            }
        });
        Controls.OnClick("Button_Glory", static () => UIMgr.instance.OpenPanel<GloryViewPanel>()); // all tiers, and their rewards
        Controls.OnClick("Button_WarReport", OpenReports);
        Controls.OnClick("Button_Rank", static () => UIMgr.instance.OpenPanel<RankPanel>().SelectArenaTab(RankPanel.Peak));
        Controls.OnClick("Button_BattlePass", static () => Post(SysMessageTypes.SMT_OpenFunction, (int)Pass));
        Controls.OnClick("Button_Info", () => MessagePanelMgr.GetInstance().ShowTip(
            Text(rulesText), Controls.Get("Button_Info"), OffectX: 0, OffsetY: -0.6f, TipPivotX: 0.5f, TipPivotY: 1, FixWidth: 460, horizontalFit: FitMode.Unconstrained));
        Controls.OnClick("Button_Duan", static () => UIMgr.instance.OpenPanel<DuanRewardPanel>().InitDuanRewardView()); // "duan" is Chinese for a tier
        BuildStage();
        InitBoxes();
        InitReports();
        InitResults();
        AdsManager.GetInstance().GetVantor_MobileAds().InitRewardedAd(AD_ID_Manger.Rewarded_arena);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, ShowArena);
        this.Hear(SysMessageTypes.SMT_Arena_DBServerPeakInfoReady, ShowArena);
        this.Hear<ulong>(SysMessageTypes.SMT_Arena_MatchFind, (result, maxSearchSeconds) =>
        {
            ShowBattleButton();
            if (!IsPeakArenaShown)
            {
                RealTimeMatchingPanel.OpenOrShowRefusal(result, maxSearchSeconds);
            }
        });
        this.Hear(SysMessageTypes.SMT_Arena_MatchAbandon, ShowBattleButton);
        this.Hear(SysMessageTypes.SMT_Arena_MatchReady, ShowBattleButton);
        Controls.ShowWhile("Button_RewardTip", static () => ArenaSys.GetInstance().IsShowGloryRewardTip(ArenaTiers.Arena)); // while a reward can be claimed
        Controls.ShowWhile("Image_BackToHomeTip", static () => !IsTraining && (MainUI.HERO_FLAG || MainUI.BUILD_FLAG)); // something can be improved on the island
        Controls.ShowWhile("Image_BPRedTip", static () => BattlePassSys.GetInstance() is { showRedPoint2: true } or { showRedPoint3: true }); // one of the arenas' passes has a reward to claim
    }

    /// <summary>Shows the player's two best heroes beside the badge of the tier.</summary>
    private void BuildStage()
    {
        _stage = ArenaStage.Open(Controls.Get("Image_Stage"), from: default, lookAt: Vector3.UnitZ, fitsWidth: false);
        _stage.IsBackdrop = true;
        if (IsTraining)
        {
            _stage.Add(_trainingGround, new Vector3(0.55f, 0, -4), yaw: 45, size: 0.9f);
        }
        foreach (var (hero, side) in HeroSys.GetInstance().GetHeroList().OrderByDescending(static hero => hero.Level).Zip([-1, 1]))
        {
            if (_stage.AddHero(hero.HeroId, default, 180 - (18 * side), 1.4f) is var model && model != null)
            {
                _heroes.Add((model, side));
            }
        }
        ArrangeStage();
        this.HearResize(ArrangeStage);
    }

    /// <summary>Places the camera and the heroes. In narrow windows, the heroes are closer together.</summary>
    private void ArrangeStage()
    {
        const float usualAspect = 16f / 9;
        const float heroOffset = 4.4f;
        var widthFactor = MathF.Min(Screen.Size.X / Screen.Size.Y / usualAspect, 1);
        var centerX = IsTraining ? 0.55f : 1.2f * widthFactor; // after the training, the badge is left of the middle, because of the panel on the right
        _stage.SetCamera(new Vector3(centerX, 6, -40), new Vector3(centerX, 3.2f, 0));
        var spread = widthFactor * (IsTraining ? 1.6f : 1); // the training ground needs space between the heroes
        foreach (var (hero, side) in _heroes)
        {
            hero.Transform.LocalPosition = new Vector3(heroOffset * side * spread, 0, -5);
        }
    }

    /// <summary>The pass to which the screen's button leads.</summary>
    private static FunctionOpenType Pass => IsPeak ? Feature.PeakArenaPass : Feature.RaidPass;

    /// <summary>Shows the player's arena and the results of the last battle, for players who have finished the training camp.</summary>
    public void InitSkyArenaView()
    {
        Boxes.LoadRewardBar();
        ShowArena();
        // Asks for the results of ended seasons. Their rewards have already been paid.
        ArenaSys.GetInstance().RequestReward(EM_ARENA_TYPE.EArenaPlunder);
        ArenaSys.GetInstance().RequestReward(EM_ARENA_TYPE.EArenaPeak);
        if (IsPeak)
        {
            RequestPeakStanding();
        }
        ShowResults();
    }

    /// <summary>Shows the training camp instead of the season, for players who haven't finished it.</summary>
    public void ShowTrainingCamp()
    {
        const int trainingText = 306717;
        Boxes.LoadRewardBar();
        foreach (var name in (string[])["Button_Info", "Button_Glory", "Button_BattlePass", "Button_Rank", "GO_Season"])
        {
            Controls.Get(name).SetActive(false);
        }
        Controls.Get("GO_Camp").SetActive(true);
        Controls.Get<Label>("Text_Training").Text = $"{Text(trainingText)} {TrainingsWon + 1}/{SchemeMgr.singleton.GetTrainingCampInfoMgr().aInfoList._List.Count}";
        ShowBattleButton();
    }

    /// <summary>Shows the player's tier in the Peak Arena, if the server has already sent the standing.</summary>
    public void SetPeakArenaInfo()
    {
        if (IsPeak && ArenaSys.GetInstance().GetPeakRankData() != null)
        {
            ShowTier();
        }
    }

    /// <summary>Updates the button for the next battle, which is disabled during the search for an opponent.</summary>
    private void ShowBattleButton()
    {
        var isSearching = RealTimeArenaSys.GetInstance().matchState;
        var isLocked = !IsTraining && !CanRaid;
        var text = IsPeak ? SharedTexts.FindMatch : SharedTexts.Fight;
        if (isSearching)
        {
            text = SharedTexts.Searching;
        }
        else if (IsTraining)
        {
            text = SharedTexts.Battle;
        }
        Controls.Get<Label>("Text_Battle").Text = isLocked ? PlayerSys.GetInstance().DescribeMissing(Feature.SkyArena) : Text(text);
        Controls.Get<Image>("Button_Battle").SetGrey(isSearching || isLocked);
        Controls.Get<Button>("Button_Battle").Interactable = !isSearching;
    }

    private void ShowTier()
    {
        var currentTier = ArenaTiers.Current;
        var points = ArenaSys.GetInstance().GetPoint(currentTier.Arena);
        var isLast = currentTier.Index + 1 == ArenaTiers.Count;
        Controls.Get<Image>("Image_Duan").Sprite = currentTier.Badge;
        Controls.Get<Label>("Text_Duan").Text = currentTier.Name;
        Controls.Get<Label>("Text_DuanName").Text = Text(SharedTexts.Tier, (currentTier.Index + 1).ToString()); // such as "Tier 3"
        Controls.Get<Label>("Text_Point").Text = isLast ? points.ToString() : $"{points} / {currentTier.NextTierPoints}";
        Controls.Get<Image>("Image_ProValue").FillAmount = currentTier.GetRoundedProgress(points);
    }

    /// <summary>Shows the player's tier in raids or in the Peak Arena.</summary>
    private void ShowArena()
    {
        ShowBattleButton();
        if (IsPeak)
        {
            SetPeakArenaInfo();
        }
        else
        {
            ShowTier();
        }
        SetSkyArenaBgAndText(IsPeak);
        DoublePoints.Show(Controls.Get("Text_Double")); // when victories in the Peak Arena bring double points
        Controls.Get("Button_Rank").SetActive(IsPeak);
        Controls.Get("Text_SeasonName").SetActive(IsPeak);
        Controls.Get("Text_SeasonTime").SetActive(IsPeak);
        Controls.Get("Text_SeasonTime").GetOrAddComponent<TimeTextCtrl>()
            .ShowTime(RealTimeArenaSys.GetInstance().GetPeakArenaRemainTime(), styleTxt: Text(SharedTexts.SeasonEnds), aType: TimeTextType.DayAndHourType);
    }

    /// <summary>Sets the title, the name of the pass, and what is only shown for the Peak Arena. Despite its name, the method sets no background.</summary>
    /// <param name="isPeak">Whether the Peak Arena is open to the player.</param>
    private void SetSkyArenaBgAndText(bool isPeak)
    {
        const int raidPassText = 306032;
        const int peakPassText = 306033;
        const int skyArenaText = 660065;
        const int peakArenaText = 660200;
        Controls.Get<Label>("Text_Title").Text = Text(isPeak ? peakArenaText : skyArenaText);
        Controls.Get("Button_Raids").SetActive(isPeak);
        Controls.Get("GO_Double").SetActive(isPeak); // the frame with Text_Double
        Controls.Get("Button_BattlePass").GetComponentInChildren<Label>(includeInactive: true)!.Text = Text(isPeak ? peakPassText : raidPassText);
    }

    private void OnButtonBattleClick()
    {
        if (IsTraining)
        {
            UIMgr.instance.CloseAll();
            Post(SysMessageTypes.SMT_UI_HideMainUI);
            MapView.GetInstance().LoadingSet(static () => BattleScheduler.singleton.RequestBattle(E_CombatType.NoviceDungeon));
        }
        else if (IsPeak)
        {
            Controls.Get<Button>("Button_Battle").Interactable = !RealTimeMatchingPanel.Search(); // disabled until the server has answered
        }
        else if (PlayerSys.GetInstance().CheckFunctionOrExplain(Feature.SkyArena))
        {
            UIMgr.instance.CloseAll();
            BattleInlet_Plunder.EnterPlunder();
        }
    }
}
