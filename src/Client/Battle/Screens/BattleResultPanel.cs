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
/// Shows the result of a battle and its rewards. Before that, the player can watch the loser's core fall. Closing the panel ends the battle.
/// </summary>
public sealed class BattleResultPanel : UIBase_Panel
{
    private const int _defeat = 0;
    private const int _victory = 1;
    private const int _draw = 2;

    /// <summary>Number of the skin's animation that plays when the result appears.</summary>
    private const int _entranceAnimation = 16;

    /// <summary>Seconds after which the result is shown even if no message has said that the core has fallen.</summary>
    private const float _coreFallTimeout = 4;

    private readonly List<IDisposable> disposables = [];

    /// <summary>The server's result or, in a replay, that of the battle rules; null until it has arrived.</summary>
    private BattleEnd? msg_BattleEnd;

    /// <summary>Whether the core has fallen, or the player has skipped its fall.</summary>
    private bool GotBevEnd;

    private readonly double _openTime = Time.Now;

    /// <summary>Whether the result is visible. Before that, the player only sees the battlefield.</summary>
    private bool _isShown;

    /// <summary>Despite the name, whether the panel is already closing.</summary>
    private bool isRepeatClick;

    /// <summary>Damage that the player has done to the enemy's core. The guild's boss counts as a core.</summary>
    private long gBossDamage;

    /// <summary>Id of the text that advises the player after a defeat; 0 for the usual advice.</summary>
    private int _adviceText;

    /// <summary>Whether the player could have sent another hero at the end.</summary>
    private bool _couldSendHero;
    private string _standingCoresText = "";
    private readonly List<RewardInfo> rewardInfoList = [];

    /// <summary>Whether the player has clicked the button that leads to the list of heroes.</summary>
    private bool turnToHeroList;
    /// <summary>Whether the player has clicked the button that leads to the list of buildings.</summary>
    private bool turnToBuildingList;

    /// <summary>Whether to close the expedition as well. Nothing sets this yet.</summary>
    public bool ClickToHome { get; set; }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Battle.BattleResult.Prefab.BattleResultPanel_prefab;

    public override void OnCreate()
    {
        Controls.OnClick("Button_Quit", OnQuitButtonClick);
        OnSurfaceClick("Button_Mask", OnMaskButtonClick);
        Controls.OnClick("Button_Hero", OnButtonHeroClick);
        Controls.OnClick("Button_Home", OnButtonHomeClick);
        Controls.OnClick("Button_Layout", OnButtonLayoutClick);
        Controls.Get("GO_Content").SetActive(false);
        RegisterSysMessage();
        SetFullPanel(false); // hides the main screen, but not the scene
        ResetCullingMask(); // shows the scene again, if another panel has hidden it
        CloseConfirmPanelIfOpen();
        SoundController.singleton.ClearRecordBank(); // frees the sounds that were loaded for the battle
    }

    /// <summary>Sets the result. If a core is about to fall, the result is shown afterwards.</summary>
    public void SetResult(BattleEnd message)
    {
        msg_BattleEnd = message;
        if (!message.bWait || GotBevEnd) // there is no core to wait for, or it has fallen
        {
            ShowResult();
            return;
        }
        StartRoutine(ShowAfterTimeout());

        IEnumerator ShowAfterTimeout()
        {
            yield return Wait.Seconds(_coreFallTimeout);
            ShowResult();
        }
    }

    /// <summary>Sets the damage that the player has done to the enemy's core. The guild's boss counts as a core.</summary>
    public void SetGBossDamage(long damage) => gBossDamage = damage;

    /// <summary>Sets the advice that is shown after a defeat without rewards.</summary>
    /// <param name="text">Id of the text; 0 for the usual advice.</param>
    /// <param name="couldSendHero">Whether the player had enough energy at the end to send another hero.</param>
    public void SetAdvice(int text, bool couldSendHero) => (_adviceText, _couldSendHero) = (text, couldSendHero);

    /// <summary>Sets a text that says which of the enemies' cores still stand. It is shown after a defeat.</summary>
    public void SetStandingCores(string text) => _standingCoresText = text;

    /// <summary>Shows the result instead of closing, if the player hasn't seen it yet. Without a result, refuses to close for some seconds.</summary>
    public override bool OnCloseQuery()
    {
        const double answerTimeout = 10; // seconds to wait for the server's answer
        if (!_isShown && (msg_BattleEnd != null || Time.Now - _openTime < answerTimeout))
        {
            GotBevEnd = true;
            ShowResult();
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
        }, cameraAnim: false);
        return true;
    }

    public override void OnClosed()
    {
        disposables.DisposeAll();
        base.OnClosed();
    }

    private void RegisterSysMessage()
    {
        disposables.Hear<BevMessage>(OnBehaviourMessage);
        disposables.Hear<BattleEnd>(SetResult);
    }

    /// <summary>Closes the question whether to give up, for which it is too late now.</summary>
    private static void CloseConfirmPanelIfOpen() => UIMgr.instance.ClosePanelImmediately<ConfirmPanel>();

    private void OnQuitButtonClick()
    {
        if (!isRepeatClick) // not closing yet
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
        const int layoutHelpPage = 9999;
        UIMgr.instance.OpenPanel<HelpPanel>().Show((FunctionOpenType)layoutHelpPage);
    }

    /// <summary>Ends the battle and opens the next screen.</summary>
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
            UIMgr.instance.OpenPanel<BuildingListViewPanel>().Show(RaceId: 0); // all races
            return;
        }
        if (msg_BattleEnd is not { } end)
        {
            return;
        }
        if (end.ePattern == E_Pattern.Record)
        {
            BattleReplay.ReturnToReports();
        }
        else
        {
            BattleKinds.Of(end.eCombatType).OpenPreviousScreen?.Invoke(end.exShowVal);
        }
        BattleKinds.Of(end.eCombatType).ResultClosed?.Invoke(end);
    }

    private void OnBehaviourMessage(BevMessage message)
    {
        if (message.msgName == "CoreBuildingDestroy")
        {
            GotBevEnd = true;
            ShowResult();
        }
    }

    /// <summary>Called for a tap on the screen, which shows the result before the core has fallen.</summary>
    private void OnMaskButtonClick() => ShowResult();

    /// <summary>Shows the result, if it has arrived and isn't visible yet.</summary>
    private void ShowResult()
    {
        const int timeIsUpText = 692114;
        const int battleSounds = 1; // the group of sounds that all kinds of battles use
        const int victorySound = 1;
        const int defeatSound = 2;
        if (_isShown || msg_BattleEnd is not { } end)
        {
            return;
        }
        _isShown = true;
        Controls.Get("Button_Mask").SetActive(false);
        Controls.Get("GO_Content").SetActive(true);

        var kind = BattleKinds.Of(end.eCombatType);
        var isLive = end.ePattern == E_Pattern.Battle;
        var result = isLive && kind.IsAlwaysShownAsVictory ? _victory : end.result;
        Controls.Get("GO_Victory").SetActive(result == _victory);
        if (result == _victory && isLive && kind.VictoryHeading(end) is { } heading)
        {
            Controls.Get("GO_Victory").GetComponentInChildren<Label>()!.Text = heading;
        }
        Controls.Get("GO_Fail").SetActive(result == _defeat);
        Controls.Get("GO_Draw").SetActive(result == _draw);
        ShowRewards(end, kind);
        var (hasRewards, hasAdvice) = (Controls.Get("GO_Reward").ActiveSelf, result == _defeat);
        Controls.Get("GO_FailTip").SetActive(hasAdvice);
        // Text_Brought stands above the rewards, and Text_Advice above the buttons that are shown after a defeat.
        // If there are both rewards and buttons, there is no room for these texts.
        Controls.Get("Text_Brought").SetActive(!hasAdvice);
        Controls.Get("Text_Advice").SetActive(!hasRewards);
        ShowAdvice(end);
        ShowKingExpReward(isLive && kind.RaisesExpeditionIncome && end.result == _victory);
        var text = isLive ? kind.ResultText(end, gBossDamage) : "";
        if (result == _defeat && end.endType == (short)E_EndType.TimeOut)
        {
            text = $"{Text(timeIsUpText)}\n{text}".TrimEnd();
        }
        if (hasAdvice && isLive)
        {
            text = $"{text}\n{_standingCoresText}".Trim();
        }
        var (textLabel, unusedLabel) = kind.HidesRewards ? ("Text_Note", "Text_Exp") : ("Text_Exp", "Text_Note");
        Controls.Get<Label>(textLabel).Text = text;
        Controls.Get(textLabel).SetActive(text != "");
        Controls.Get(unusedLabel).SetActive(false);
        RewardBoxFullTip(isLive && kind.GivesRewardBox && end.waveCount == 0); // in these battles, waveCount is the number of free slots for boxes
        SkinObject.GetComponent<UIAnimationGroupCtrl>()!.Play(_entranceAnimation);
        SoundController.singleton.PlayBattleResult(battleSounds, end.result == _victory ? victorySound : defeatSound);
        disposables.DisposeAll();
        kind.ResultShown?.Invoke(end);
        UIMgr.instance.StartRoutine(BlockClicks());
    }

    private void ShowAdvice(BattleEnd end)
    {
        const int howToWinText = 692002;
        const int sendSoonerText = 692118;
        var advice = end.endType != (short)E_EndType.PlayerExit && _couldSendHero ? sendSoonerText : howToWinText;
        if (_adviceText != 0)
        {
            advice = _adviceText;
        }
        Controls.Get<Label>("Text_Advice").Text = Text(end.ePattern == E_Pattern.Battle ? advice : howToWinText);
    }

    /// <summary>Blocks clicks for a moment, because the exit button is where the heroes' cards were, on which the player may still be clicking.</summary>
    private static IEnumerator BlockClicks()
    {
        const float seconds = 0.7f;
        UIMgr.instance.SetBlocksRaycasts(false); // despite the name, false blocks all clicks
        yield return Wait.Seconds(seconds);
        UIMgr.instance.SetBlocksRaycasts(true);
    }

    /// <summary>Shows the rewards one after the other, or all at once in battles with rounds.</summary>
    private void ShowRewards(BattleEnd end, BattleKind kind)
    {
        const float cellDelay = 0.15f;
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
        Controls.Get("GO_Reward").SetActive(rewardInfoList.Count > 0 && end.ePattern == E_Pattern.Battle && !kind.HidesRewards);
        if (kind.HasRounds)
        {
            return;
        }
        foreach (var (index, cell) in content.GetComponentsInChildren<GoodsItem>().Index())
        {
            cell.PlayEffect((index + 1) * cellDelay);
        }
    }

    /// <summary>Fills the list of rewards. Resources get negative ids, to tell them from items.</summary>
    private void RewardMerge(List<RewardItem> items, List<RewardItem> resources)
    {
        rewardInfoList.Clear();
        foreach (var (id, count) in items.Concat(resources.Select(static resource => resource with { itemID = -resource.itemID })))
        {
            if (rewardInfoList.Find(reward => reward.rewardId == id) is { } same)
            {
                same.count += count;
            }
            else
            {
                rewardInfoList.Add(new(id, count));
            }
        }
    }

    /// <summary>Shows or hides the hint that there was no free slot for another reward box.</summary>
    private void RewardBoxFullTip(bool isFull) => Controls.Get("Text_FullTip").SetActive(isFull);

    /// <summary>Shows what the heroes now earn in the expedition, if the battle has raised it.</summary>
    private void ShowKingExpReward(bool isRaised)
    {
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetStageOrPrevious(KingExpeditionSys.GetInstance().GetCurStage());
        Controls.Get("GO_KingExp").SetActive(stage != null && isRaised);
        // Exp is experience for the heroes, Value1 is gold.
        Controls.Get<Label>("Text_Income").Text = Text(SharedTexts.PerMinute, $"{stage?.Exp}");
        Controls.Get<Label>("Text_Income1").Text = Text(SharedTexts.PerMinute, $"{stage?.Value1}");
        Controls.Get("Image_Income1").SetActive(stage?.Value1 > 0);
        Controls.Get("Text_Income1").SetActive(stage?.Value1 > 0);
    }
}
