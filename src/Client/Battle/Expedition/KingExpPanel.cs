using System.Collections;
using DuplicateMsg;
using QuestMsg;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Account;
using Vantor.UI.Activity.TrigerGiftBag;
using Vantor.UI.Quest;

namespace Vantor.UI.KingExp;

/// <summary>The king's expedition over its map: the stage that comes next, and what the player's heroes have collected meanwhile.</summary>
public sealed partial class KingExpPanel : UIBase_Panel
{
    private const int _expedition = 300121;
    private const int _chapter = 674008;
    private const int _arrow = 245;

    private static readonly int[] _nearSides = [_arrow, 0, 0, _arrow];

    private BoxGlow _chest = null!;

    /// <summary>The player has pressed the chest since he last took what is in it.</summary>
    private bool _hasSeenChest;

    /// <summary>The stages whose signs are there.</summary>
    private IReadOnlyList<(int Stage, Vector3 Place)> _signs = [];

    private SceneObject GO_CurChallenge = null!;
    private Label Text_HangUpTime = null!;
    private ExpStageInfo? _next;
    private long _collected = -1;

    /// <summary>The last stage that the player has won, and how many chapters, as far as he has seen it here.</summary>
    private int? _wonStage;
    private int? _wonChapters;

    /// <summary>On the way into a battle the panel can't be closed.</summary>
    private bool _isLeaving;

    /// <summary>The way back leads home, wherever the player came from.</summary>
    private bool isToHome;

    private static KingExpeditionSys Expedition => KingExpeditionSys.GetInstance();

    private static KingExpedtionView Map => KingExpedtionView.GetInstance();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.KingExp.Prefab.KingExpPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel(false);
        ResetCullingMask();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        GO_CurChallenge = Controls.Get("GO_CurChallenge");
        Text_HangUpTime = Controls.Get<Label>("Text_HangUpTime");
        Controls.Get<Image>("Image_Chest").Sprite = QuestBox.PictureOf(2, isOpen: false);
        _chest = new BoxGlow(Controls.Get("Image_Chest"));
        ShowChallenger();
        CloseWith("Btn_Back");
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(FunctionOpenType.试炼幻境));
        Controls.OnClick("Button_Battle", Fight);
        Controls.OnClick("GO_CurChallenge", Fight);
        Controls.OnClick("Btn_Reward", OpenChest);
        Controls.OnClick("FunctioNotice", static () => UIMgr.instance.OpenPanel<FunctionNoticePanel>());
        Controls.OnClick("Button_FastReward", OpenFastReward);
        Controls.OnClick("Button_Against", static () => UIMgr.instance.OpenPanel<BossListPanel>());
        this.HearResult(SysMessageTypes.SMT_BossRuch_Close, boss => Leave(_nearSides, () => Expedition.RequestBossRushChallenge(boss)));
        this.Hear<int>(SysMessageTypes.SMT_KingExpedtion_GetBossClick, ShowStage);
        this.Hear<bool>(SysMessageTypes.SMT_KingExpedtion_UIShowControl, SkinObject.SetActive);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_CreateChallengeUI, ShowChallenger);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_ClosePanel, () => StartRoutine(GoHome()));
        this.Hear<MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD>(SysMessageTypes.SMT_KingExpedtion_Reward, OnChest);
        this.Hear(SysMessageTypes.SMT_Boss_TipsSet, ShowBosses);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Info, ShowStages);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_Result, ShowStages);
        this.Hear(SysMessageTypes.SMT_KingExpedtion_QuickHangReward, ShowFastReward);
        this.Hear(SysMessageTypes.SMT_Quset_Refresh, ShowKingExpTask);
        this.Hear(SysMessageTypes.SMT_Guide_FunctionOpenReward, SetInfoFunctioNotice);
        this.Hear<MSG_RESP_RECEIVE_REWARD>(SysMessageTypes.SMT_Quest_Reward, OnGift);
        this.Hear(SysMessageTypes.SMT_ViewStatusExchange, OnView);
        Controls.OnClick("GO_Chapter", () => Controls.Get("GO_Chapter").SetActive(false));
        ShowStages();
        InitRace();
        Expedition.RequestKingExpeditionReward(false);
    }

    public override bool OnCloseQuery() => !_isLeaving;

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
                SceneController.singleton.Back();
            }
        }
        TrigerGiftBagPanel.Offer(ref Expedition.trigerGiftId);
    }

    protected override void Frame()
    {
        var place = Map.GetPositionUI();
        GO_CurChallenge.SetActive(place != null);
        ((RectTransform)GO_CurChallenge.Transform).AnchoredPosition = place ?? default;
        PlaceSigns();
        if (Expedition.GetCollectedSeconds() is var collected && collected != _collected)
        {
            _collected = collected;
            Text_HangUpTime.Text = UITools.GetInstance().FormateTime_With_Day(collected, false);
            var isFull = Expedition.HasFullChest();
            Controls.Get("GO_Full").SetActive(isFull);
            Controls.Get("Text_Collecting").SetActive(!isFull);
            if (collected >= GlobalInfo.TreasureTip && !_hasSeenChest)
            {
                _chest.Show(true);
            }
        }
    }

    private void OpenChest()
    {
        _hasSeenChest = true;
        Expedition.RewardBoxLoginFirstShow = false;
        _chest.Show(false);
        UIMgr.instance.OpenPanel<KingExpProfitPanel>();
    }

    /// <summary>The server tells what lies in it, or the player has taken that.</summary>
    private void OnChest(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD reply)
    {
        if (reply.Receive)
        {
            _hasSeenChest = false;
        }
        else if (Expedition.RewardBoxLoginFirstShow && reply.ItemData.Count + reply.ResourceData.Count > 0)
        {
            _chest.Show(true);
        }
    }

    /// <summary>The player himself marks the next stage.</summary>
    private void ShowChallenger() => Controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(PlayerSys.GetInstance().GetPlayerData().FaceId);

    private IEnumerator GoHome()
    {
        const float pause = 0.1f;
        isToHome = true;
        yield return Wait.Seconds(pause);
        Close();
    }

    private void PlaceSigns()
    {
        if (_signs != Map.Signs)
        {
            _signs = Map.Signs;
            MakeSigns();
        }
        var signs = Controls.Get("GO_Signs").Transform;
        for (var i = 0; i < _signs.Count; i++)
        {
            ((RectTransform)signs.Child(i)).AnchoredPosition = UIMgr.instance.GetUIPosition(_signs[i].Place);
        }
    }

    /// <summary>Each stage's number, below it.</summary>
    private void MakeSigns()
    {
        var signs = Controls.Get("GO_Signs").Transform;
        for (var i = 0; i < Math.Max(_signs.Count, signs.ChildCount); i++)
        {
            var sign = i < signs.ChildCount ? signs.Child(i).Owner : SceneObject.Instantiate(signs.Child(0).Owner, signs);
            sign.SetActive(i < _signs.Count);
            if (i < _signs.Count)
            {
                sign.SetCaption(KingExpeditionSys.NumberOf(_signs[i].Stage));
                sign.Transform.Find("Won")!.Owner.SetActive(_signs[i].Stage <= Expedition.GetCurStage());
            }
        }
    }

    /// <summary>The chapter of the next stage; after the last one, that one's.</summary>
    private void ShowStages()
    {
        _next = Expedition.GetChallengeStage();
        Controls.Get<Label>("Text_Title").Text = Text(_expedition);
        Controls.Get<Label>("Text_Where").Text = Text(_chapter, KingExpeditionSys.ChapterOf(_next?.StageId ?? Expedition.GetCurStage()).ToString());
        Controls.Get<Label>("Text_Stage").Text = _next == null ? "" : Text(_next.StageName);
        if (SceneController.CurView == E_ViewStatus.KING_EXPEDITION && ChapterOf(_next?.StageId ?? Expedition.GetCurStage()) is { } chapter)
        {
            var won = Expedition.GetCurStage();
            if (won > _wonStage && _next != null && ChapterOf(won) is { } before && before != chapter)
            {
                Map.OpenNext(before, chapter, won, _next.StageId, () => !Controls.Get("GO_Chapter").ActiveSelf);
            }
            else
            {
                Map.Open(chapter, won, _next?.StageId ?? 0, won > _wonStage);
            }
            _wonStage = won;
            Celebrate(_next == null ? KingExpeditionSys.ChapterOf(Expedition.GetCurStage()) : KingExpeditionSys.ChapterOf(_next.StageId) - 1);
        }
        ShowStage(-1);
        ShowBosses();
        ShowKingExpTask();
        ShowFastReward();
        SetInfoFunctioNotice();
    }

    /// <summary>The player has come back from the last battle of a chapter.</summary>
    private void Celebrate(int wonChapters)
    {
        const int won = 692015;
        const int shine = 20011;
        if (wonChapters > _wonChapters)
        {
            Controls.Get<Label>("Text_Chapter").Text = Text(won, wonChapters.ToString());
            Controls.Get("GO_Chapter").SetActive(true);
            PlayUIEffect(Controls.Get("Image_Chapter"), shine);
        }
        _wonChapters = wonChapters;
    }

    private static ChapterInfo? ChapterOf(int stage) => SchemeMgr.singleton.GetExpStageInfoMgr().GetChapterInfo(KingExpeditionSys.ChapterOf(stage));

    private static void OpenFastReward()
    {
        const int noneLeft = 63;
        if (Expedition.GetKingExpeditionData() is { DailyFreeNum: 0, DailyPayNum: 0 })
        {
            Toast(noneLeft);
            return;
        }
        UIMgr.instance.OpenPanel<FastRewardPanel>();
    }

    private void ShowFastReward()
    {
        Controls.Get("Button_FastReward").SetActive(Expedition.GetCurStage() > 0);
        Controls.Get("GO_RedPoint").SetActive(Expedition.GetKingExpeditionData()?.DailyFreeNum > 0);
    }

    /// <summary>The gifts of the first chapter in which one waits or is still to be earned.</summary>
    private void ShowKingExpTask()
    {
        var chapters = SchemeMgr.singleton.GetExpStageInfoMgr();
        var last = KingExpeditionSys.ChapterOf(_next?.StageId ?? Expedition.GetCurStage());
        var gifts = Enumerable.Range(1, last).Select(chapters.GetChapterInfo).OfType<ChapterInfo>().Select(Gifts).ToList();
        var shown = gifts.Find(static gifts => !gifts.TrueForAll(KingExp_TaskItem.IsTaken)) ?? gifts[0];
        var place = Controls.Get("GO_TaskItemParent").Transform;
        for (var i = 0; i < shown.Count; i++)
        {
            var item = i < place.ChildCount ? place.Child(i).Owner : SceneObject.Instantiate(KingExp_TaskItem.Template, place);
            item.GetOrAddComponent<KingExp_TaskItem>().InitItem(shown[i]);
        }
    }

    private static List<QuestInfo> Gifts(ChapterInfo chapter) => [.. chapter.QuestList.Select(SchemeMgr.singleton.GetQuestInfoMgr().GetQuestInfo).OfType<QuestInfo>()];

    private void OnGift(int result, MSG_RESP_RECEIVE_REWARD reply)
    {
        if (result == 0)
        {
            RewardInfo.ShowGained(reply.ItemData, reply.ResourceData);
        }
    }

    /// <summary>What a stage brings.</summary>
    /// <param name="stageId">-1 for none.</param>
    private void ShowStage(int stageId)
    {
        const int beaten = 300139;
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(stageId);
        Controls.Get("GO_CheckPoint").SetActive(stage != null);
        if (stage == null)
        {
            return;
        }
        PutBeside(stageId);
        Controls.Get<Label>("Text_CheckPoint").Text = Text(stage.StageName);
        Controls.Get<Label>("Text_Exp").Text = Text(SharedTexts.PerMinute, $"{stage.Exp}");
        Controls.Get<Label>("Text_Gold").Text = Text(SharedTexts.PerMinute, $"{stage.Value1}");
        RewardCells.Show(Controls.Get("GO_Rewards"), stage.RewardShowRes.Concat(stage.RewardShowItem), isTaken: stageId <= Expedition.GetCurStage());
        Controls.Get("Text_Beaten").SetActive(stageId <= Expedition.GetCurStage());
        Controls.Get<Label>("Text_Beaten").Text = Text(beaten);
    }

    /// <summary>On the other half of the screen, so that the stage itself stays in sight.</summary>
    private void PutBeside(int stageId)
    {
        const float edge = 16;
        const float top = 84;
        var isLeft = UIMgr.instance.GetUIPosition(Map.Signs.First(sign => sign.Stage == stageId).Place).X > 0;
        var page = (RectTransform)Controls.Get("GO_CheckPoint").Transform;
        page.AnchorMin = page.AnchorMax = page.Pivot = new Vector2(isLeft ? 0 : 1, 1);
        page.AnchoredPosition = new Vector2(isLeft ? edge : -edge, -top);
    }

    private void ShowBosses()
    {
        Controls.Get("Button_Against").SetActive(PlayerSys.GetInstance().CheckFunctionOpened(FunctionOpenType.首领讨伐));
        Controls.Get("Image_Draw_Flag").SetActive(Expedition.GetBossTips());
    }

    private void Fight()
    {
        const int allWon = 300260;
        if (_next is not { } stage)
        {
            Toast(allWon);
            return;
        }
        Leave([stage.Direction1, stage.Direction2, stage.Direction3, stage.Direction4],
            () => Expedition.RequestKingExpeditionChallenge(KingExpeditionSys.ChapterOf(stage.StageId), stage.StageId));
    }

    /// <summary>Into a battle, behind clouds.</summary>
    /// <param name="sides">Arrows for the sides from which the player can attack.</param>
    private void Leave(int[] sides, Action request)
    {
        if (_isLeaving)
        {
            return;
        }
        _isLeaving = true;
        KingExpedtionView.Send_UIShowCtrl_Msg(false);
        MapData.GetInstance().SetDungeonDirection(sides);
        CameraMove.GetInstance().LoadingSet(() =>
        {
            BattleScheduler.singleton.SetLoading(static () => { }, onAfterLoad: OnLoaded);
            BattleScheduler.singleton.RequestBattle(E_CombatType.Dungeon, -1); // noted here, asked for by the expedition
            request();
        }, false);
    }

    private void OnLoaded(BattleMessageEnum.InitialOver result)
    {
        _isLeaving = false;
        if (result.resp != 0)
        {
            Map.Close();
            return;
        }
        UIMgr.instance.SetBlocksRaycasts(true);
        CameraMove.GetInstance().LoadingCloseWorld();
        KingExpedtionView.Send_UIShowCtrl_Msg(true);
    }

    /// <summary>Back from a battle.</summary>
    private void OnView()
    {
        if (SceneController.CurView == E_ViewStatus.KING_EXPEDITION)
        {
            SkinObject.SetActive(true);
            ShowStages();
            AskAboutRace();
        }
    }
}
