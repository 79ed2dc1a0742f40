using System.Collections;
using DuplicateMsg;
using QuestMsg;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.Sys.Guide;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Account;
using Vantor.UI.Activity.TrigerGiftBag;
using Vantor.UI.Battle.BattleInlet;
using Vantor.UI.Quest;

namespace Vantor.UI.KingExp;

/// <summary>The panel of the expedition, above its map: the next stage, and the box that the heroes fill.</summary>
public sealed partial class KingExpPanel : UIBase_Panel
{
    private const int _expeditionText = 300121;
    private const int _arrowModel = 245;

    /// <summary>Models of the arrows on the left, upper, right and lower side of a boss's island; 0 if the player can't attack from there.</summary>
    private static readonly int[] _bossSides = [_arrowModel, 0, 0, _arrowModel];

    /// <summary>The chapter that is shown. <see cref="expStageInfoDic"/> contains its stages.</summary>
    private int curChapterId;
    private Dictionary<int, ExpStageInfo> expStageInfoDic = [];

    /// <summary>The last stage that the player has won; the first stage if there is none.</summary>
    private int curStageId;

    /// <summary>The next stage to win; when all are won, the last one.</summary>
    private int challengeStageId;

    private BoxGlow _boxGlow = null!;

    /// <summary>The stages whose signs have been created.</summary>
    private IReadOnlyList<(int Stage, Vector3 Position)> _signs = [];

    /// <summary>The sign with the player's portrait, above the next stage.</summary>
    private SceneObject GO_CurChallenge = null!;

    /// <summary>Shows for how long the heroes have been collecting.</summary>
    private Label Text_HangUpTime = null!;

    /// <summary>Seconds for which the heroes have been collecting, as last shown.</summary>
    private long _shownSeconds = -1;

    /// <summary>Id of the last won stage, as the map shows it; null before the map is first shown.</summary>
    private int? _shownWonStage;

    /// <summary>Number of won chapters when the player last saw the map; null before that.</summary>
    private int? _shownWonChapters;

    /// <summary>Whether the panel can be closed. False on the way into a battle or to the world map.</summary>
    private bool CanClose = true;

    /// <summary>Whether closing the panel leads to the player's island instead of the previous view.</summary>
    private bool isToHome;

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    private static KingExpedtionView Map => KingExpedtionView.GetInstance();

    private static ExpStageInfoMgr Table => SchemeMgr.singleton.GetExpStageInfoMgr();

    /// <summary>Seconds since the player signed in or last emptied the box.</summary>
    private static long BoxWaitSeconds => SysMgr.Now - (long)PlayerSys.GetInstance().GetPlayerOnLineKingExpRewardTime();

    /// <summary>Whether the celebration of a chapter is visible.</summary>
    internal bool IsCelebrating => Controls.Get("GO_Chapter").ActiveSelf;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExpPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel(false); // hides the main screen, but not the scene, which contains the expedition's map
        ResetCullingMask(); // shows the scene again, if another panel has hidden it
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        GO_CurChallenge = Controls.Get("GO_CurChallenge");
        Text_HangUpTime = Controls.Get<Label>("Text_HangUpTime");
        Controls.Get<Image>("Image_Chest").Sprite = QuestBox.PictureOf(kind: 2, isOpen: false); // the third of four boxes
        _boxGlow = new BoxGlow(Controls.Get("Image_Chest"));
        ShowChallenger();
        Controls.OnClick("Btn_Back", Leave);
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.Expedition));
        Controls.OnClick("Button_Battle", ChallengeStage);
        Controls.OnClick("GO_CurChallenge", ChallengeStage);
        Controls.OnClick("Button_Challenge", ChallengeStage);
        Controls.OnClick("Btn_Reward", () => OpenBox(_boxGlow));
        Controls.OnClick("FunctioNotice", static () => UIMgr.instance.OpenPanel<FunctionNoticePanel>());
        Controls.OnClick("Button_FastReward", OpenQuickReward);
        Controls.OnClick("Button_Against", static () =>
        {
            Loger.LogError("OnBtnBossPanelClick"); // not an error; only written if developers have turned on the detailed log
            UIMgr.instance.OpenPanel<BossListPanel>();
        });
        Controls.ShowWhile("GO_RedPoint", static () => Expedition.GetKingExpeditionData()?.DailyFreeNum > 0);
        Controls.ShowWhile("Image_Draw_Flag", Expedition.GetBossTips);
        Controls.ShowWhile("FunctioNotice_Flag", GuideSys.GetInstance().CheckFuncionOpenReward);
        this.HearResult(SysMessageTypes.SMT_BossRuch_Close, EnterBossDungeon); // the result is the boss that the player has chosen
        this.Hear<int>(SysMessageTypes.SMT_KingExpedtion_GetBossClick, ShowStage); // despite its name, a click on any stage
        this.Hear<bool>(SysMessageTypes.SMT_KingExpedtion_UIShowControl, isShown => SkinObject.SetActive(isShown && CanClose)); // stays hidden on the way into a battle
        this.Hear(SysMessageTypes.SMT_KingExpedtion_CreateChallengeUI, ShowChallenger);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_ClosePanel, () => StartRoutine(GoHome()));
        this.Hear<MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD>(SysMessageTypes.SMT_KingExpedtion_Reward, UpdateBoxGlow);
        this.Hear(SysMessageTypes.SMT_Boss_TipsSet, ShowBossButton);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, ShowStages);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Result, ShowStages);
        this.Hear<MSG_RESP_QUICK_HANG>(SysMessageTypes.SMT_KingExpedtion_QuickHangReward, ShowQuickReward);
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, ShowKingExpTask);
        this.Hear(SysMessageTypes.SMT_Guide_FunctionOpenReward, SetInfoFunctioNotice);
        this.Hear<MSG_RESP_RECEIVE_REWARD>(SysMessageTypes.SMT_Quest_Reward, ShowGainedReward);
        this.Hear(SysMessageTypes.SMT_ViewStatusExchange, UpdateAfterBattle);
        Controls.OnClick("GO_Chapter", HideDetailsAndCelebration);
        Map.CanSinkIslands = () => !IsCelebrating; // the islands of a finished chapter sink after its celebration
        ShowStages();
        InitNewcomerRanking();
        Expedition.RequestKingExpeditionReward(receive: false); // only asks what is in the box
    }

    /// <summary>
    /// Whether the panel may close. If details or a celebration are visible, hides only these. If the panel leads back to the world map, it closes when
    /// clouds cover the screen.
    /// </summary>
    public override bool OnCloseQuery()
    {
        if (IsCelebrating || Controls.Get("GO_CheckPoint").ActiveSelf)
        {
            HideDetailsAndCelebration();
            return false;
        }
        if (CanClose && !isToHome && SceneController.singleton.PreviousView == E_ViewStatus.WORLD)
        {
            CanClose = !CameraMove.GetInstance().LoadingSetFunction(() => Close(Immediately: true), cameraAnim: true);
            SkinObject.SetActive(CanClose); // prevents further clicks
            return false;
        }
        return CanClose;
    }

    /// <summary>
    /// Hides the panel again on the way into and out of a battle, where the battlefield or the clouds are visible. <see cref="UpdateAfterBattle"/> then shows
    /// it.
    /// </summary>
    public override void OnReshowed() => SkinObject.SetActive(CanClose && SceneController.CurView == E_ViewStatus.KING_EXPEDITION);

    public override void OnClosed()
    {
        Map.Close();
        base.OnClosed();
        if (SceneController.CurView == E_ViewStatus.KING_EXPEDITION)
        {
            if (isToHome)
            {
                SceneController.singleton.EnterHome();
            }
            else
            {
                SceneController.singleton.Leave(E_ViewStatus.KING_EXPEDITION);
            }
        }
        TrigerGiftBagPanel.OfferGift(ref Expedition.trigerGiftId);
    }

    protected override void Frame()
    {
        var position = Map.GetPositionUI();
        GO_CurChallenge.SetActive(position != null);
        ((RectTransform)GO_CurChallenge.Transform).AnchoredPosition = position ?? default;
        PlaceSigns();
        if (Expedition.GetCollectedSeconds() is var collected && collected != _shownSeconds)
        {
            _shownSeconds = collected;
            Text_HangUpTime.Text = UITools.GetInstance().FormateTime_With_Day(collected, isHideHour: false);
            var isFull = Expedition.HasFullBox();
            Controls.Get("GO_Full").SetActive(isFull);
            Text_HangUpTime.Owner.SetActive(Expedition.GetCurStage() > 0); // before the first victory, the heroes don't collect anything
            Controls.Get("Text_Collecting").SetActive(!isFull);
        }
        if (BoxWaitSeconds >= GlobalInfo.TreasureTip && Expedition.GetCurStage() > 0)
        {
            _boxGlow.Show(true);
        }
    }

    /// <summary>Shows what the heroes have collected, and ends the glow of the box.</summary>
    internal static void OpenBox(BoxGlow glow)
    {
        Expedition.RewardBoxLoginFirstShow = false;
        glow.Show(false);
        UIMgr.instance.OpenPanel<KingExpProfitPanel>().InitProfitPanel();
    }

    /// <summary>Handles the server's answer about the box: either its content, or that the player has emptied it.</summary>
    private void UpdateBoxGlow(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD reply)
    {
        if (reply.Receive)
        {
            PlayerSys.GetInstance().SetPlayerKingExpRewardTime();
            _boxGlow.Show(false);
        }
        else if (Expedition.RewardBoxLoginFirstShow && reply.ItemData.Count + reply.ResourceData.Count > 0) // unopened since the login, and not empty
        {
            _boxGlow.Show(true);
        }
    }

    /// <summary>Shows a quick reward: what the heroes collect in some hours. An open <see cref="FastRewardPanel"/> does this itself.</summary>
    private void ShowQuickReward(MSG_RESP_QUICK_HANG reply)
    {
        SetKingExpLeftInfo(); // shows the button for quick rewards
        if (reply.RetCode == 0 && !UIMgr.instance.PanelOpened<FastRewardPanel>())
        {
            CommonDialogBox.RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }

    /// <summary>Shows the player's portrait on the sign above the next stage.</summary>
    private void ShowChallenger() => Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(PlayerSys.GetInstance().GetPlayerData().FaceId);

    private IEnumerator GoHome()
    {
        const float pauseSeconds = 0.1f;
        isToHome = true;
        yield return Wait.Seconds(pauseSeconds);
        Leave();
    }

    private void Leave()
    {
        HideDetailsAndCelebration();
        Close();
    }

    private void HideDetailsAndCelebration()
    {
        HideStageDetails();
        Controls.Get("GO_Chapter").SetActive(false);
    }

    private void HideStageDetails() => Controls.Get("GO_CheckPoint").SetActive(false);

    private void PlaceSigns()
    {
        if (_signs != Map.Signs)
        {
            _signs = Map.Signs;
            CreateSigns();
        }
        var signs = Controls.Get("GO_Signs").Transform;
        for (var i = 0; i < _signs.Count; i++)
        {
            ((RectTransform)signs.Child(i)).AnchoredPosition = UIMgr.instance.GetUIPosition(_signs[i].Position);
        }
    }

    /// <summary>Creates the signs with the numbers of the stages.</summary>
    private void CreateSigns()
    {
        var signs = Controls.Get("GO_Signs").Transform;
        for (var i = 0; i < Math.Max(_signs.Count, signs.ChildCount); i++)
        {
            var sign = i < signs.ChildCount ? signs.Child(i).Owner : SceneObject.Instantiate(signs.Child(0).Owner, signs);
            sign.SetActive(i < _signs.Count);
            if (i < _signs.Count)
            {
                sign.SetCaption(KingExpeditionSys.StageNumber(_signs[i].Stage));
                sign.Transform.Find("Won")!.Owner.SetActive(_signs[i].Stage <= Expedition.GetCurStage());
            }
        }
    }

    /// <summary>Loads the chapter of the next stage; when all stages are won, the last chapter.</summary>
    private void SetExpStageData()
    {
        var next = Expedition.GetChallengeStage();
        curStageId = Expedition.GetCurStage() == 0 ? Table.GetFirstStageId(ChapterId: 1) : Expedition.GetCurStage();
        challengeStageId = next?.StageId ?? curStageId;
        curChapterId = KingExpeditionSys.ChapterOf(challengeStageId);
        expStageInfoDic = Table.GetChapterInfo(curChapterId)?.ExpStageInfoList ?? [];
        Controls.Get<Label>("Text_Title").Text = Text(_expeditionText);
        Controls.Get<Label>("Text_Where").Text = Text(SharedTexts.Chapter, curChapterId.ToString());
        Controls.Get<Label>("Text_Stage").Text = next == null ? "" : Text(next.StageName);
    }

    private void ShowStages()
    {
        SetExpStageData();
        if (expStageInfoDic.Count > 0)
        {
            var (wonStage, isAllWon, isInExpedition) = (Expedition.GetCurStage(), Expedition.GetChallengeStage() == null, SceneController.CurView == E_ViewStatus.KING_EXPEDITION);
            if (isInExpedition && wonStage != _shownWonStage)
            {
                Map.Close(); // the map is still open if a developer's command has won the stage; a battle closes it
            }
            Map.Init(curChapterId, wonStage, isAllWon ? 0 : challengeStageId, buildNow: isInExpedition, hasWon: wonStage > _shownWonStage);
            _shownWonStage = wonStage;
            if (isInExpedition)
            {
                CelebrateChapters(isAllWon ? curChapterId : curChapterId - 1);
            }
        }
        HideStageDetails();
        ShowBossButton();
        ShowKingExpTask();
        SetKingExpLeftInfo(); // shows the button for quick rewards
        SetInfoFunctioNotice(); // shows the features that the next stages unlock
    }

    /// <summary>Celebrates a chapter when the player returns from its last battle.</summary>
    private void CelebrateChapters(int wonChapters)
    {
        const int chapterWonText = 692015;
        const int shineEffect = 20011;
        if (wonChapters > _shownWonChapters)
        {
            Controls.Get<Label>("Text_Chapter").Text = Text(chapterWonText, wonChapters.ToString());
            Controls.Get("GO_Chapter").SetActive(true);
            PlayUIEffect(Controls.Get("Image_Chapter"), shineEffect);
        }
        _shownWonChapters = wonChapters;
    }

    /// <summary>Opens the panel for quick rewards, or tells the player that none is left today.</summary>
    internal static void OpenQuickReward()
    {
        const int noQuickRewardsText = 63;
        if (Expedition.GetKingExpeditionData() is { DailyPayNum: 0 }) // the free rewards are used first, then the paid ones
        {
            Toast(noQuickRewardsText);
            return;
        }
        UIMgr.instance.OpenPanel<FastRewardPanel>().SetFastRewardPanelInfo();
    }

    /// <summary>Shows the button for quick rewards, if the player can use them.</summary>
    private void SetKingExpLeftInfo()
    {
        Controls.Get("Button_FastReward").SetActive(Expedition.GetCurStage() > 0 && PlayerSys.GetInstance().CheckFunctionOpened(Feature.Expedition));
    }

    /// <summary>Shows the details of a stage, such as its rewards.</summary>
    /// <param name="stageId">Id of the stage; -1 to hide the details.</param>
    private void ShowStage(int stageId)
    {
        var stage = expStageInfoDic.GetValueOrDefault(stageId);
        Controls.Get("GO_CheckPoint").SetActive(stage != null);
        if (stage != null)
        {
            PlaceStageDetails(stageId);
            InitTipInfo(stage);
        }
    }

    /// <summary>Fills in the details of a stage: its income and rewards, and the button for the battle.</summary>
    private void InitTipInfo(ExpStageInfo stage)
    {
        const int noRewardsText = 300125;
        var isNext = stage.StageId == challengeStageId && stage.StageId > Expedition.GetCurStage();
        var isWon = stage.StageId <= Expedition.GetCurStage();
        Controls.Get<Label>("Text_CheckPoint").Text = Text(stage.StageName);
        Controls.Get<Label>("Text_Exp").Text = Text(SharedTexts.PerMinute, $"{stage.Exp}");
        Controls.Get<Label>("Text_Gold").Text = Text(SharedTexts.PerMinute, $"{stage.Value1}");
        Controls.Get("GO_Gold").SetActive(stage.Value1 > 0);
        var rewards = RewardCells.ToRewards(stage.RewardShowRes, stage.RewardShowItem).ToList();
        Controls.Get<Label>("Text_Tip2").Text = Text(rewards.Count > 0 ? SharedTexts.Rewards : noRewardsText);
        RewardCells.Show(Controls.Get("GO_Rewards"), rewards, isWon);
        Controls.Get("Button_Challenge").SetActive(isNext || isWon);
        Controls.Get("Button_Challenge").SetCaption(Text(isNext ? SharedTexts.Battle : SharedTexts.AlreadyBeaten));
        Controls.Get<Button>("Button_Challenge").Interactable = isNext;
    }

    /// <summary>Places the details of a stage on the other half of the screen, so that the stage stays visible.</summary>
    private void PlaceStageDetails(int stageId)
    {
        const float sideMargin = 16;
        const float topMargin = 84;
        var isLeft = UIMgr.instance.GetUIPosition(Map.Signs.First(sign => sign.Stage == stageId).Position).X > 0;
        var page = (RectTransform)Controls.Get("GO_CheckPoint").Transform;
        page.AnchorMin = page.AnchorMax = page.Pivot = new Vector2(isLeft ? 0 : 1, 1);
        page.AnchoredPosition = new Vector2(isLeft ? sideMargin : -sideMargin, -topMargin);
    }

    private void ShowBossButton()
    {
        Controls.Get("Button_Against").SetActive(PlayerSys.GetInstance().CheckFunctionOpened(Feature.BossRush));
    }

    private void ChallengeStage()
    {
        HideStageDetails();
        if (Expedition.GetChallengeStage() is not { } stage)
        {
            Toast(SharedTexts.AllStagesCleared);
            return;
        }
        StartBattle([stage.Direction1, stage.Direction2, stage.Direction3, stage.Direction4], () => Expedition.RequestKingExpeditionChallenge(curChapterId, challengeStageId));
    }

    private void EnterBossDungeon(int boss) => StartBattle(_bossSides, () =>
    {
        MapData.GetInstance().SetIsBoss(true);
        Expedition.RequestBossRushChallenge(boss);
    });

    /// <summary>Starts a battle, while clouds cover the screen.</summary>
    /// <param name="arrows">Models of the arrows on the left, upper, right and lower side of the enemy's island; 0 if the player can't attack from there.</param>
    private void StartBattle(int[] arrows, Action request)
    {
        if (!CanClose)
        {
            return;
        }
        CanClose = false;
        MapData.GetInstance().SetDungeonDirection(arrows);
        // onPreLoad does nothing, because the clouds close anyway. Set before that, because a slow server can announce an earlier battle in the meantime.
        BattleScheduler.singleton.SetLoading(onPreLoad: static () => { }, onAfterLoad: On_SMT_Battle_CreateOver);
        KingExpedtionView.LoadingSetBattle(() =>
        {
            BattleScheduler.singleton.RequestBattle(E_CombatType.Dungeon, -1); // -1: sends nothing, but prevents other battles until the server has answered
            request();
        });
    }

    /// <summary>Closes the map when the battle has been loaded. If loading failed, shows the expedition again.</summary>
    private void On_SMT_Battle_CreateOver(BattleMessageEnum.InitialOver result)
    {
        CanClose = true;
        if (result.resp != 0) // the battle has been loaded
        {
            Map.Close();
            return;
        }
        MapData.GetInstance().SetIsBoss(false);
        UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
        CameraMove.GetInstance().LoadingCloseWorld(); // despite its name, opens the clouds
        KingExpedtionView.Send_UIShowCtrl_Msg(isShown: true); // shows this panel
    }

    /// <summary>Updates the panel when the player returns from a battle.</summary>
    private void UpdateAfterBattle()
    {
        if (SceneController.CurView == E_ViewStatus.KING_EXPEDITION)
        {
            SkinObject.SetActive(true);
            ShowStages();
            RequestNewcomerRanking();
        }
    }
}
