using ArenaMsg;
using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Battle.Widgets;
using Vantor.Controller.Sound;
using Vantor.Sys.Arena;
using Vantor.Sys.Guide;
using Vantor.UI.Hero;
using Vantor.UI.Mail;
using Vantor.UI.UIAnimation;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Battle;

/// <summary>The panel over a battle from start to end: both sides, the time left, and the heroes that the player can send.</summary>
public sealed partial class BattleInfoPanel : UIBase_Panel
{
    /// <summary>Number of the skin's animation that shows the controls when the heroes can begin to fight.</summary>
    private const int _entranceAnimation = 16;

    private readonly List<IDisposable> Disposables = [];
    private Comp_DataMgr compData = null!;
    private Camera mainCam = null!;
    private Label Text_Time = null!;

    /// <summary>Makes the clock blink red while little time is left; null otherwise.</summary>
    private Tween? _clockBlinking;
    private long _shownSecond = -1;

    /// <summary>Whether the heroes can fight. False while the islands fly towards each other.</summary>
    private bool _canHeroesFight;

    /// <summary>The width of the screen to which the heroes' cards were last fitted, in canvas units; 0 before the first time.</summary>
    private float _fittedWidth;

    /// <summary>Whether closing the panel asks the player to confirm giving up. False once the player has confirmed.</summary>
    private bool _ShowConfirm = true;

    /// <summary>Whether the battle has ended, so that the panel may close.</summary>
    private bool _isOver;

    /// <summary>The power to show for the player's side; null if <see cref="ShowSides"/> determines it.</summary>
    private string? _SArenaSelfCombat;

    /// <summary>The opponent's power from <see cref="SetTopCombat"/>. It isn't used.</summary>
    private string? _SArenaOtherCombat;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleInfo.Prefab.BattleInfoPanel_prefab;

    // The panel opens and closes without the usual animations.
    public override float OnOpenAnimation() => 0;

    public override float OnCloseAnimation() => 0;

    public override void OnCreate()
    {
        SetFullPanel(false); // hides the main screen, but not the scene
        ResetCullingMask(); // shows the scene again, if another panel has hidden it
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        mainCam = Camera.Main!;
        Text_Time = Controls.Get<Label>("Text_Time");
        Controls.OnClick("Button_Exit", () =>
        {
            _ShowConfirm = true; // lets the player give up again if the battle hasn't ended after the first time
            Close();
        });
        Controls.OnClick("Button_Show", OpenOrClosePlayerList);
        Controls.Get("GO_Top").SetActive(!GuideSys.FirstShow); // FirstShow: the opening story is being shown
        Controls.Get("GO_Right").SetActive(false);
    }

    /// <summary>
    /// Sets the power to show for the player's side when only some heroes fight. <paramref name="otherCombat"/> isn't used, because the opponent's power
    /// comes from the battle's data. Call this before <see cref="SetBattleUiData"/>.
    /// </summary>
    public void SetTopCombat(string selfCombat, string otherCombat) => (_SArenaSelfCombat, _SArenaOtherCombat) = (selfCombat, otherCombat);

    /// <summary>Level of the bonus that the player's heroes get for their races. Nothing reads it yet.</summary>
    public int selfHaloLv { get; private set; }

    /// <summary>Sets the level of the race bonus in battles of the showdown arena. For others, <see cref="SetBattleUiData"/> sets it.</summary>
    public void SetSelfHalaLv(int level) => selfHaloLv = level;

    /// <summary>Shows the battle. Call this once, right after the panel was opened.</summary>
    public void SetBattleUiData(Comp_DataMgr data)
    {
        const int arenaSound = 821;
        compData = data;
        Controls.Get("GO_GetRes").SetActive(!data.Kind.HidesLoot);
        Controls.Get("GO_Replay").SetActive(data.ePattern == E_Pattern.Record);
        ListenForBattle();
        ListenForPlayers();
        Disposables.Hear<BattleMessageEnum.BattleBevEvent>(ShowSpeech);
        ShowSides();
        SetPassProgress(data.round); // shows the number of the round
        if (data.Kind.HasRounds && data.ePattern != E_Pattern.Record)
        {
            UIMgr.instance.OpenPanel<HomeLandDefenseTip>().ShowTip(Math.Max(data.round, 1));
        }
        Controls.OnClick("GO_TopLeft", () => LookAtCore(data.TryGetRoleData(data.ownerUID)));
        Controls.OnClick("GO_TopRight", () => LookAtCore(data.GetOpponent()));
        if (data.Kind.IsAutomatic)
        {
            SoundController.singleton.PlaySound(arenaSound, (SceneObject?)null);
            OnHomesCollide();
            return;
        }
        selfHaloLv = data.TryGetRoleData(data.ownerUID)?.RaceLv ?? 0;
        CreateCards();
        AddPresentPlayers();
    }

    public override bool OnCloseQuery()
    {
        const int giveUpText = 306006;
        if (_isOver)
        {
            return true;
        }
        var areClicksBlocked = !UIMgr.instance.GetBlocksRaycasts(); // despite its name, GetBlocksRaycasts is true while clicks are allowed
        if (!_ShowConfirm && areClicksBlocked)
        {
            return false; // the player has given up, and the battle is about to end
        }
        if (CancelDrag())
        {
            return false; // the back key has only returned a dragged hero to the card
        }
        if (compData.ePattern == E_Pattern.Record)
        {
            BattleScheduler.singleton.ForceCloseBattle();
            Close(Immediately: true); // before other screens open above this one
            BattleReplay.ReturnToReports();
            return false;
        }
        if (compData.Kind.IsForPractice)
        {
            BattleScheduler.singleton.ForceCloseBattle();
            return !_isOver; // the end of the battle may already have closed this panel
        }
        if (compData.Kind.MustPlayerStay())
        {
            const int foughtToItsEndText = 698560;
            Toast(foughtToItsEndText);
            return false;
        }
        UIMgr.instance.ClosePanelImmediately<BattleStartTip>(); // it would cover the question
        MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(giveUpText), ConfirmPanelCallback, showCloseBtn: false);
        return false;
    }

    public override void OnClosed()
    {
        _isOver = true; // if the player is still being asked whether to give up, the answer has no effect
        Disposables.DisposeAll();
        ReleaseCards();
        base.OnClosed();
    }

    /// <summary>Returns the message that a player has left the battle.</summary>
    internal static string DescribePlayerLeaving(string name)
    {
        const int leftBattleText = 306111;
        return Text(leftBattleText, Label.Escape(name));
    }

    private void ListenForBattle()
    {
        Disposables.Hear<BattleMessageEnum.ActionFpsMsg>(message => ShowTime(message.TotalTime));
        Disposables.Hear<BattleMessageEnum.BattleEnd>(OnBattleEnd);
        Disposables.Hear<BattleMessageEnum.OnHomesCollide>(_ => OnHomesCollide());
        Disposables.Hear<BattleMessageEnum.HomeDefendRoundChanged>(message => StartRound(message.round));
        Disposables.Hear<BattleMessageEnum.PlayerDefeated>(OnDefeated);
        Disposables.Hear<BattleMessageEnum.CreateIndicator>(CreateIndicator);
        Disposables.Hear<BattleMessageEnum.BevMessage>(OnBehaviourMessage);
        Disposables.Hear<BattleMessageEnum.TeammateExited>(static message => Toast(DescribePlayerLeaving(message.nickName)));
        if (!compData.Kind.IsAutomatic)
        {
            ListenForHeroes();
        }
    }

    private void ConfirmPanelCallback(ConfirmPanelResult answer, object? source, bool isToggled)
    {
        if (_isOver)
        {
            return;
        }
        _ShowConfirm = answer != ConfirmPanelResult.OK;
        if (!_ShowConfirm)
        {
            UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks, here until the battle has ended
            BattleScheduler.singleton.ForceCloseBattle();
        }
    }

    private void ShowSides()
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        var own = compData.TryGetRoleData(compData.ownerUID);
        var enemy = compData.GetOpponent();
        var tools = UITools.GetInstance();
        Controls.Get<Image>("Image_LHead").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(player.FaceId);
        Controls.Get<Label>("Text_LName").Text = Label.Escape(player.Name);
        ulong power = player.PowerData?.Power ?? 0;
        if (compData.Kind.IsAutomatic)
        {
            power = PowerOf(own);
        }
        else if (compData.Kind.ShowsInitialPower && own != null)
        {
            power = (ulong)own.powerReal; // the power at the start of the battle
        }
        Controls.Get<Label>("Text_LCombat").Text = _SArenaSelfCombat ?? tools.ShowNumber(power);
        Controls.Get("GO_RCombat").SetActive(!compData.Kind.HidesOpponentPowerInBattle);
        if (enemy != null)
        {
            Controls.Get<Image>("Image_RHead").Sprite = compData.GetPortrait(enemy);
            Controls.Get<Label>("Text_RName").Text = compData.GetName(enemy);
            Controls.Get<Label>("Text_RCombat").Text = tools.ShowNumber((ulong)(compData.Kind.ShowsInitialPower ? enemy.powerReal : enemy.power));
        }
    }

    /// <summary>Returns the total power of the heroes that have been placed.</summary>
    private static uint PowerOf(RoleData? role) => role == null ? 0 : (uint)HeroAttributeShow.GetPowerSum(
        role.Armies.Values.Where(static army => army.eEntity == E_Entity.Hero).Select(static army => new PROXY_HERO_DATA
        {
            HeroId = army.configId,
            Level = army.Level,
            Star = army.Star,
            BreakLv = army.breakLv,
            HandhookLv = army.handhookLv,
            RuneId = army.runeId,
        }), role.handhookLv);

    /// <param name="totalTime">The time left in milliseconds.</param>
    private void ShowTime(long totalTime)
    {
        const float blinkSeconds = 0.3f;
        const int limitTime = 15_000; // milliseconds; with less time left, the clock blinks
        if (_clockBlinking == null && totalTime < limitTime)
        {
            _clockBlinking = Tween.To(() => Text_Time.Color, color => Text_Time.Color = color, UITools.GetInstance().CreateColorByHex("#FF7766"), blinkSeconds)
                .SetLoops(-1, LoopKind.BackAndForth).SetTarget(Text_Time);
        }
        else if (_clockBlinking != null && totalTime >= limitTime) // the next round starts with the full time
        {
            _clockBlinking.Rewind();
            _clockBlinking.Kill();
            _clockBlinking = null;
        }
        var seconds = Math.Max(totalTime, 0) / 1000;
        if (seconds != _shownSecond)
        {
            _shownSecond = seconds;
            Text_Time.Text = UITools.GetInstance().FormateTime_With_Day(seconds, isHideHour: true);
        }
    }

    /// <summary>Moves the camera back to a player's core.</summary>
    private void LookAtCore(RoleData? role)
    {
        if (role != null && !compData.Kind.IsAutomatic)
        {
            Sys_DataMgr.Lock_To_Player(role.battlePlayerTmpID);
        }
    }

    /// <summary>Shows the controls when the islands have met and the battle begins. In the Homeland Defence, this happens in each round.</summary>
    private void OnHomesCollide()
    {
        if (_canHeroesFight)
        {
            return;
        }
        _canHeroesFight = true;
        if (PlateformInterface.GetInstance().GetPlateformInterface().RewardAdOpened())
        {
            // After a raid, an advert can double the arena points gained, or return those lost.
            AdsManager.GetInstance().GetVantor_MobileAds().InitRewardedAd(AD_ID_Manger.Rewarded_point);
        }
        Controls.Get("GO_Bottom").SetActive(garrisonHeroDatas.Count > 0); // the cards of the heroes that the player can send
        FitCards();
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(_entranceAnimation, AutoKill: true, _ => ReportCoveredAreas());
        if (compData.Kind.HasRounds)
        {
            garrisonHeroDatas.ForEach(static hero => hero.CanOperate = true);
        }
        if (!compData.Kind.HasRounds && !UIMgr.instance.PanelOpened<CommonDialogBox.ConfirmPanel>()) // rounds have an announcement of their own
        {
            UIMgr.instance.OpenPanel<BattleStartTip>().PlayCountDownAnimate();
        }
    }

    /// <summary>Shrinks the heroes' cards to fit the screen.</summary>
    private void FitCards()
    {
        const int margin = 12;
        var cards = RectOf("GO_Bottom");
        var screenWidth = ((RectTransform)cards.Parent!).Size.X;
        if (screenWidth != _fittedWidth)
        {
            _fittedWidth = screenWidth;
            Layout.Rebuild(cards);
            cards.LocalScale = new Vector3(Math.Min(1, (screenWidth - (2 * margin)) / Math.Max(cards.Size.X, 1)));
        }
    }

    /// <summary>Reports which areas this panel covers, so that indicators for heroes outside of the screen stay clear of them.</summary>
    private void ReportCoveredAreas()
    {
        if (!compData.Kind.IsAutomatic)
        {
            MessageBroker.Default.Publish(new BattleMessageEnum.CreateBoundary
            {
                rects = [RectOf("GO_TopLeft"), RectOf("GO_Clock"), RectOf("GO_TopRight"), RectOf("GO_Bottom"), RectOf("Button_Exit")],
            });
        }
    }

    private RectTransform RectOf(string control) => (RectTransform)Controls.Get(control).Transform;

    private void StartRound(int round)
    {
        _canHeroesFight = false;
        SetPassProgress(round);
        UIMgr.instance.OpenPanel<HomeLandDefenseTip>().ShowTip(round);
        BlockHeroes();
    }

    /// <summary>Shows the number of the round, in the Homeland Defence.</summary>
    private void SetPassProgress(int round)
    {
        var hasRounds = compData.Kind.HasRounds;
        Controls.Get("GO_Round").SetActive(hasRounds);
        if (hasRounds)
        {
            var rounds = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(PlayerSys.GetInstance().GetPlayerData().HomeDefStage);
            Controls.Get<Label>("Text_RoundNum").Text = Text(SharedTexts.Round, $"{round}/{rounds?.Count ?? 0}");
        }
    }

    /// <summary>Returns the id of a text with advice for the next battle; 0 if there is none.</summary>
    private int FindAdviceText()
    {
        const int raiseHeroesText = 692116;
        const int sendTogetherText = 692117;
        const int onlyHeroesFightText = 692174;
        const float farStronger = 1.5f;
        if (compData.Kind.IsAutomatic)
        {
            return onlyHeroesFightText; // the powers can't be compared: the player's own power includes heroes who weren't placed
        }
        var ownCamp = compData.TryGetRoleData(compData.ownerUID)?.camp;
        var playersPower = compData.roleDatas.Values.Where(role => role.camp == ownCamp).Sum(static role => role.powerReal); // including allies
        var enemiesPower = compData.roleDatas.Values.Where(role => role.camp != ownCamp).Sum(static role => role.powerReal);
        if (enemiesPower > playersPower * farStronger)
        {
            return raiseHeroesText;
        }
        return _heroesFallenAlone > 1 ? sendTogetherText : 0;
    }

    /// <summary>Returns a text that names the enemies' cores that still stand. The text is empty if the enemies began with only one core.</summary>
    private string DescribeStandingCores()
    {
        const int stillStandingText = 692105;
        const int stillStandingOfAllText = 692119;
        var ownCamp = compData.TryGetRoleData(compData.ownerUID)?.camp;
        var cores = compData.roleDatas.Values.Where(role => role.camp != ownCamp).SelectMany(static role => role.Armies.Values)
            .Where(static army => army.UnitDatas.Exists(static unit => unit.core)).ToList();
        if (cores.Count < 2)
        {
            return "";
        }
        var standing = cores.FindAll(static army => army.UnitDatas.Exists(static unit => unit.created)); // false once the unit is destroyed
        return standing.Count == cores.Count
            ? Text(stillStandingText, NamesOf(cores))
            : Text(stillStandingOfAllText, NamesOf(standing), NamesOf(cores));

        static string NamesOf(IEnumerable<ArmyData> armies) => string.Join(", ", armies.Select(static army => Text(NameIdOf(army) ?? 0)));

        // A hero whose fall means defeat counts as a core, too.
        static int? NameIdOf(ArmyData core) => core.eEntity == E_Entity.Build
            ? SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(core.configId)?.NameId
            : SchemeMgr.singleton.GetHeroInfoMgr().GetHeroInfo(core.configId, core.Star)?.aHeroBaseInfo.NameId;
    }

    /// <summary>Replaces this panel by the one with the result, at the first message about the end.</summary>
    private void OnBattleEnd(BattleMessageEnum.BattleEnd message)
    {
        if (_isOver)
        {
            return;
        }
        UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again, if the player has given up
        _isOver = true;
        if (compData.Kind.IsAutomatic)
        {
            ArenaSys.GetInstance().IsClickMatch = false; // the player can request another battle in the showdown now
        }
        Close();
        var result = UIMgr.instance.OpenPanel<BattleResultPanel>();
        result.SetGBossDamage(compData.TryGetRoleData(compData.ownerUID)?.CoreDamage ?? 0);
        result.SetAdvice(FindAdviceText(), couldSendHero: !compData.Kind.IsAutomatic && (_couldSendHero || CanSendHero));
        result.SetStandingCores(DescribeStandingCores());
        // In a live battle, the client's battle rules often report the end before the server does, but without the rewards.
        // The result panel then waits for the server's message, which it receives itself.
        const int serverResult = 1;
        if (message.ePattern == E_Pattern.Record || message.source == serverResult)
        {
            result.SetResult(message);
        }
    }
}
