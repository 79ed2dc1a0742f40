using System.Collections;
using R3;
using Vantor.Battle;
using Vantor.Battle.Components;
using Vantor.Controller.Sound;
using Vantor.Game.Map;
using Vantor.Sys.KingExpedition;
using Vantor.UI.Account;
using Vantor.UI.Build;
using Vantor.UI.Mail;
using Vantor.UI.Role;
using Vantor.UI.UIAnimation;
using static Vantor.Battle.BattleMessageEnum;

namespace Vantor.UI.Battle;

/// <summary>
/// How a battle has ended, and what it brought. The field stays in sight until the core has fallen, or until the player touches it.
/// Closing ends the battle and leads back to where the player came from.
/// </summary>
public sealed class BattleResultPanel : UIBase_Panel
{
    private const int _defeat = 0;
    private const int _victory = 1;
    private const int _draw = 2;

    /// <summary>Seconds: not every core has something to show when it falls, and some have fallen before.</summary>
    private const float _longestFall = 4;

    private readonly List<IDisposable> disposables = [];

    /// <summary>What the server has said. Null until then.</summary>
    private BattleEnd? msg_BattleEnd;

    /// <summary>The core has fallen, or the player won't wait for it.</summary>
    private bool GotBevEnd;
    private readonly double _opened = Time.Now;
    private bool _isShown;

    /// <summary>The player is on his way back.</summary>
    private bool isRepeatClick;
    private long gBossDamage;
    private int _advice;
    private readonly List<RewardInfo> rewardInfoList = [];

    /// <summary>The advice that the player follows, in place of going back to where he came from.</summary>
    private bool turnToHeroList;
    private bool turnToBuildingList;

    /// <summary>The expedition, from which the player came, leads home.</summary>
    public bool ClickToHome { get; set; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleResult.Prefab.BattleResultPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Quit", OnQuitButtonClick);
        Controls.OnClick("Button_Mask", OnMaskButtonClick);
        Controls.OnClick("Button_Hero", OnButtonHeroClick);
        Controls.OnClick("Button_Home", OnButtonHomeClick);
        Controls.OnClick("Button_Layout", OnButtonLayoutClick);
        Controls.Get("GO_Content").SetActive(false);
        RegisterSysMessage();
        SetFullPanel(false);
        ResetCullingMask();
        CloseConfirmPanelIfOpen();
        SoundController.singleton.ClearRecordBank();
    }

    /// <summary>The field stays in sight until the core has fallen.</summary>
    public void SetResult(BattleEnd message)
    {
        msg_BattleEnd = message;
        if (!message.bWait || GotBevEnd)
        {
            OnMaskButtonClick();
            return;
        }
        StartRoutine(Watch());

        IEnumerator Watch()
        {
            yield return Wait.Seconds(_longestFall);
            OnMaskButtonClick();
        }
    }

    public void SetGBossDamage(long damage) => gBossDamage = damage;

    /// <param name="text">What would have helped in this very battle; 0 if nobody knows.</param>
    public void SetAdvice(int text) => _advice = text;

    /// <summary>Whoever goes back before he has seen the result gets to see it first.</summary>
    public override bool OnCloseQuery()
    {
        const double patience = 10; // seconds for the server's answer
        if (!_isShown && (msg_BattleEnd != null || Time.Now - _opened < patience))
        {
            GotBevEnd = true;
            OnMaskButtonClick();
            return false;
        }
        isRepeatClick = true;
        SkinObject.SetActive(false);
        CameraMove.GetInstance().LoadingBackFun(() =>
        {
            DoClose();
            if (ClickToHome)
            {
                Post(SysMessageTypes.SMT_KingExpedtion_ClosePanel);
            }
        }, false);
        return true;
    }

    public override void OnClosed()
    {
        disposables.ForEach(static subscription => subscription.Dispose());
        base.OnClosed();
    }

    private void RegisterSysMessage()
    {
        disposables.Add(MessageBroker.Default.Receive<BevMessage>().Subscribe(OnBevMessage));
        disposables.Add(MessageBroker.Default.Receive<BattleEnd>().Subscribe(SetResult));
    }

    /// <summary>The question whether to give up has come too late.</summary>
    private static void CloseConfirmPanelIfOpen() => UIMgr.instance.ClosePanelImmediately<ConfirmPanel>();

    private void OnQuitButtonClick()
    {
        if (!isRepeatClick)
        {
            Close();
        }
    }

    private void OnButtonHeroClick()
    {
        turnToHeroList = true;
        Close();
    }

    private void OnButtonHomeClick()
    {
        turnToBuildingList = true;
        Close();
    }

    private static void OnButtonLayoutClick()
    {
        const int betterLayout = 9999;
        UIMgr.instance.OpenPanel<HelpPanel>().Show((FunctionOpenType)betterLayout);
    }

    /// <summary>Behind clouds the battle ends, and the player is back where he came from, or where an advice leads.</summary>
    private void DoClose()
    {
        BattleScheduler.singleton.ForceCloseBattle();
        SceneController.singleton.LeaveBattle();
        if (turnToHeroList)
        {
            UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList();
            return;
        }
        if (turnToBuildingList)
        {
            UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(0);
            return;
        }
        if (msg_BattleEnd is not { } end)
        {
            return;
        }
        if (end.ePattern == E_Pattern.Record)
        {
            BattleReplay.Return();
        }
        else
        {
            BattleKinds.Of(end.eCombatType).Return?.Invoke(end.exShowVal);
        }
        BattleKinds.Of(end.eCombatType).Left?.Invoke(end);
    }

    private void OnBevMessage(BevMessage message)
    {
        if (message.msgName == "CoreBuildingDestroy")
        {
            GotBevEnd = true;
            OnMaskButtonClick();
        }
    }

    /// <summary>The player needn't watch until the end.</summary>
    private void OnMaskButtonClick()
    {
        const int timeIsUp = 692114;
        if (_isShown || msg_BattleEnd is not { } end)
        {
            return;
        }
        _isShown = true;
        Controls.Get("Button_Mask").SetActive(false);
        Controls.Get("GO_Content").SetActive(true);

        var kind = BattleKinds.Of(end.eCombatType);
        var isLive = end.ePattern == E_Pattern.Battle;
        var result = isLive && kind.IsNeverLost ? _victory : end.result;
        Controls.Get("GO_Victory").SetActive(result == _victory);
        if (result == _victory && isLive && kind.Praise(end) is { } praise)
        {
            Controls.Get("GO_Victory").GetComponentInChildren<Label>()!.Text = praise;
        }
        Controls.Get("GO_Fail").SetActive(result == _defeat);
        Controls.Get("GO_Draw").SetActive(result == _draw);
        ShowRewards(end, kind);
        var (hasRewards, hasAdvice) = (Controls.Get("GO_Reward").ActiveSelf, result == _defeat && isLive);
        Controls.Get("GO_FailTip").SetActive(hasAdvice);
        Controls.Get("Text_Brought").SetActive(!hasAdvice); // there is no room for the words above both
        Controls.Get("Text_Advice").SetActive(!hasRewards);
        ShowAdvice(end, kind);
        ShowKingExpReward(isLive && kind.RaisesIncome && end.result == _victory);
        var line = isLive ? kind.Summary(end, gBossDamage) : "";
        if (result == _defeat && end.endType == (short)E_EndType.TimeOut)
        {
            line = $"{Text(timeIsUp)}\n{line}".TrimEnd();
        }
        Controls.Get("Text_Exp").SetActive(line != "");
        Controls.Get<Label>("Text_Exp").Text = line;
        RewardBoxFullTip(isLive && kind.BringsBox && end.waveCount == 0); // so many places are free
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(16);
        SoundController.singleton.PlayBattleResult(1, result == _victory ? 1 : 2);
        disposables.ForEach(static subscription => subscription.Dispose());
        kind.Shown?.Invoke(end);
        UIMgr.instance.StartRoutine(HoldTouches());
    }

    private void ShowAdvice(BattleEnd end, BattleKind kind)
    {
        const int howToWin = 692002;
        const int sendSooner = 692118;
        var advice = _advice != 0 ? _advice : end.endType == (short)E_EndType.TimeOut && !kind.FightsByItself ? sendSooner : howToWin;
        Controls.Get<Label>("Text_Advice").Text = Text(advice);
        Controls.Get("Button_Home").SetActive(!kind.FightsByItself); // there only heroes count
        Controls.Get("Button_Layout").SetActive(!kind.FightsByItself);
    }

    /// <summary>The way out lies where the cards of heroes were: whoever still touches them is to read first.</summary>
    private static IEnumerator HoldTouches()
    {
        const float seconds = 0.7f;
        UIMgr.instance.SetBlocksRaycasts(false);
        yield return Wait.Seconds(seconds);
        UIMgr.instance.SetBlocksRaycasts(true);
    }

    /// <summary>One after the other, but for the island's defence.</summary>
    private void ShowRewards(BattleEnd end, BattleKind kind)
    {
        const float each = 0.15f;
        if (kind.Reward != 0)
        {
            RewardMerge([new(kind.Reward, 1)], []);
        }
        else
        {
            RewardMerge(end.items, end.resourceses);
        }
        var content = Controls.Get("Content");
        RewardCells.Show(content, rewardInfoList.Select(static reward => new QuestReward { ItemId = reward.rewardId, Num = reward.count }));
        Controls.Get("GO_Reward").SetActive(rewardInfoList.Count > 0 && end.ePattern == E_Pattern.Battle);
        if (kind.HasRounds)
        {
            return;
        }
        foreach (var (index, cell) in content.GetComponentsInChildren<GoodsItem>().Index())
        {
            cell.PlayEffect((index + 1) * each);
        }
    }

    /// <summary>Those of the same kind are added up.</summary>
    private void RewardMerge(List<RewardItem> items, List<RewardItem> resources)
    {
        rewardInfoList.Clear();
        foreach (var (id, count) in items.Concat(resources.Select(static resource => resource with { itemID = -resource.itemID })))
        {
            if (rewardInfoList.Find(known => known.rewardId == id) is { } same)
            {
                same.count += count;
            }
            else
            {
                rewardInfoList.Add(new(id, count));
            }
        }
    }

    /// <summary>There was no place for another box.</summary>
    private void RewardBoxFullTip(bool isFull) => Controls.Get("Text_FullTip").SetActive(isFull);

    /// <summary>A stage of the expedition makes the heroes find more from now on.</summary>
    private void ShowKingExpReward(bool isRaised)
    {
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetWonStage(KingExpeditionSys.GetInstance().GetCurStage());
        Controls.Get("GO_KingExp").SetActive(stage != null && isRaised);
        Controls.Get<Label>("Text_Income").Text = Text(SharedTexts.PerMinute, $"{stage?.Exp}");
        Controls.Get<Label>("Text_Income1").Text = Text(SharedTexts.PerMinute, $"{stage?.Value1}");
        Controls.Get("Image_Income1").SetActive(stage?.Value1 > 0);
        Controls.Get("Text_Income1").SetActive(stage?.Value1 > 0);
    }
}
