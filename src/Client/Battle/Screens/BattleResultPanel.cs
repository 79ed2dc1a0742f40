using System.Collections;
using R3;
using Vantor.Battle;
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

    /// <summary>The core has fallen, or the player doesn't want to watch any longer.</summary>
    private bool _isSeen;
    private bool _isShown;
    private long gBossDamage;

    /// <summary>The expedition, from which the player came, leads home.</summary>
    public bool ClickToHome { get; set; }

    /// <summary>Where an advice leads, or where the player came from.</summary>
    private Action? _next;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleResult.Prefab.BattleResultPanel_prefab;

    public override void OnCreate()
    {
        const int betterLayout = 9999;
        SetFullPanel(false);
        ResetCullingMask();
        Controls.Get("GO_Content").SetActive(false);
        Controls.OnClick("Button_Mask", EndWatching);
        CloseWith("Button_Quit");
        Controls.OnClick("Button_Hero", () => LeadTo(static () => UIMgr.instance.OpenPanel<RoleListViewPanel>().ShowHeroList()));
        Controls.OnClick("Button_Home", () => LeadTo(static () => UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(0)));
        Controls.OnClick("Button_Layout", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show((FunctionOpenType)betterLayout));
        disposables.Add(MessageBroker.Default.Receive<BevMessage>().Subscribe(OnBevMessage));
        disposables.Add(MessageBroker.Default.Receive<BattleEnd>().Subscribe(SetResult));
        UIMgr.instance.ClosePanelImmediately(typeof(ConfirmPanel).FullName!);
        SoundController.singleton.ClearRecordBank();
    }

    public void SetResult(BattleEnd message)
    {
        msg_BattleEnd = message;
        if (!message.bWait || _isSeen)
        {
            ShowResult();
            return;
        }
        StartRoutine(Watch());

        IEnumerator Watch()
        {
            yield return Wait.Seconds(_longestFall);
            EndWatching();
        }
    }

    public void SetGBossDamage(long damage) => gBossDamage = damage;

    public override bool OnCloseQuery()
    {
        SkinObject.SetActive(false);
        CameraMove.GetInstance().LoadingBackFun(() =>
        {
            BattleScheduler.singleton.ForceCloseBattle();
            SceneController.singleton.Back();
            _next?.Invoke();
            if (msg_BattleEnd is { } end)
            {
                BattleKinds.Of(end.eCombatType).Left?.Invoke(end);
            }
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

    private void LeadTo(Action next)
    {
        _next = next;
        Close();
    }

    private void OnBevMessage(BevMessage message)
    {
        if (message.msgName == "CoreBuildingDestroy")
        {
            EndWatching();
        }
    }

    private void EndWatching()
    {
        _isSeen = true;
        ShowResult();
    }

    private void ShowResult()
    {
        if (_isShown || msg_BattleEnd is not { } end)
        {
            return;
        }
        _isShown = true;
        Controls.Get("Button_Mask").SetActive(false);
        Controls.Get("GO_Content").SetActive(true);

        var kind = BattleKinds.Of(end.eCombatType);
        var isLive = end.ePattern == E_Pattern.Battle;
        var reached = kind.HasRounds ? end.waveCount : gBossDamage;
        var result = !isLive || !kind.IsNeverLost ? end.result : reached > 0 ? _victory : _defeat;
        Controls.Get("GO_Victory").SetActive(result == _victory);
        if (result == _victory && isLive && kind.Praise(end) is { } praise)
        {
            Controls.Get("GO_Victory").GetComponentInChildren<Label>()!.Text = praise;
        }
        Controls.Get("GO_Fail").SetActive(result == _defeat);
        Controls.Get("GO_Draw").SetActive(result == _draw);
        if (isLive && kind.Return is { } wayBack)
        {
            _next = () => wayBack(end.exShowVal);
        }
        else if (!isLive)
        {
            _next = BattleReplay.Return;
        }
        ShowRewards(end, kind);
        var (hasRewards, hasAdvice) = (Controls.Get("GO_Reward").ActiveSelf, result == _defeat && isLive);
        Controls.Get("GO_FailTip").SetActive(hasAdvice);
        Controls.Get("Button_Home").SetActive(!kind.FightsByItself); // heroes alone decide it
        Controls.Get("Button_Layout").SetActive(!kind.FightsByItself);
        Controls.Get("Text_Brought").SetActive(!hasAdvice); // there is no room for the words above both
        Controls.Get("Text_Advice").SetActive(!hasRewards);
        ShowIncome(isLive && kind.RaisesIncome && end.result == _victory);
        var line = isLive ? kind.Summary(end, gBossDamage) : "";
        Controls.Get("Text_Exp").SetActive(line != "");
        Controls.Get<Label>("Text_Exp").Text = line;
        Controls.Get("Text_FullTip").SetActive(isLive && kind.BringsBox && end.waveCount == 0); // so many places are free
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(16);
        SoundController.singleton.PlayBattleResult(1, result == _victory ? 1 : 2);
        kind.Shown?.Invoke(end);
        UIMgr.instance.StartRoutine(HoldTouches());
    }

    /// <summary>The way out lies where the cards of heroes were: whoever still touches them is to read first.</summary>
    private static IEnumerator HoldTouches()
    {
        const float seconds = 0.7f;
        UIMgr.instance.SetBlocksRaycasts(false);
        yield return Wait.Seconds(seconds);
        UIMgr.instance.SetBlocksRaycasts(true);
    }

    /// <summary>One after the other. Those of the same kind are added up.</summary>
    private void ShowRewards(BattleEnd end, BattleKind kind)
    {
        const float each = 0.15f;
        var brought = kind.Reward != 0
            ? [new QuestReward { ItemId = kind.Reward, Num = 1 }]
            : end.items.Select(static item => (Id: item.itemID, item.count)).Concat(end.resourceses.Select(static resource => (Id: -resource.itemID, resource.count)))
                .GroupBy(static reward => reward.Id, static reward => reward.count)
                .Select(static same => new QuestReward { ItemId = same.Key, Num = same.Sum() }).ToList();
        var content = Controls.Get("Content");
        RewardCells.Show(content, brought);
        Controls.Get("GO_Reward").SetActive(brought.Count > 0 && end.ePattern == E_Pattern.Battle);
        foreach (var (index, cell) in content.GetComponentsInChildren<GoodsItem>().Index())
        {
            cell.PlayEffect((index + 1) * each);
        }
    }

    /// <summary>A stage of the expedition makes the heroes find more from now on.</summary>
    private void ShowIncome(bool isRaised)
    {
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetWonStage(KingExpeditionSys.GetInstance().GetCurStage());
        Controls.Get("GO_KingExp").SetActive(stage != null && isRaised);
        Controls.Get<Label>("Text_Income").Text = Text(SharedTexts.PerMinute, $"{stage?.Exp}");
        Controls.Get<Label>("Text_Income1").Text = Text(SharedTexts.PerMinute, $"{stage?.Value1}");
        Controls.Get("Image_Income1").SetActive(stage?.Value1 > 0);
        Controls.Get("Text_Income1").SetActive(stage?.Value1 > 0);
    }
}
