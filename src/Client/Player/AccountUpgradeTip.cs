using Vantor.Sys.KingExpedition;
using Vantor.Sys.Mall;
using Vantor.UI.Battle;
using Vantor.UI.Build;
using Vantor.UI.Role;
using Vantor.UI.UIAnimation;

namespace Vantor.UI.Account;

/// <summary>
/// The banner that celebrates the player's new level or a new stage of the expedition. It appears once questions, and other panels with
/// results or rewards, have closed.
/// </summary>
public sealed class AccountUpgradeTip : UIBase_Msg
{
    /// <summary>Seconds before the banner appears, in which panels about the same event can still open first.</summary>
    private const float _appearDelay = 0.2f;

    /// <summary>Seconds to read the new level. <see cref="_itemSeconds"/> is added for each feature and gift.</summary>
    private const float _levelSeconds = 2.2f;
    private const float _itemSeconds = 0.8f;

    /// <summary>Seconds in which a click doesn't close the banner, because the player may have meant to click what was there before.</summary>
    private const float _unclosableSeconds = 0.5f;
    private const int _levelUpText = 678018;
    private const int _nowOpenText = 678025;
    private const int _enterAnimation = 1;
    private const int _leaveAnimation = 2;

    private SceneObject _banner = null!;

    /// <summary>Seconds until the banner appears.</summary>
    private float DelayShow;

    /// <summary>
    /// Seconds that the banner waits after the last panel with results, rewards or a question has closed. Becomes 0 when the screen of the
    /// expedition appears.
    /// </summary>
    private float _delayAfterPanel = 0.5f;

    /// <summary>Whether a new stage of the expedition is to be shown after the level.</summary>
    private bool _ShowStage;

    /// <summary>The first new level that the banner announces; 0 for none.</summary>
    private int _first;

    /// <summary>The last new level that the banner announces; 0 for none.</summary>
    private int _CurLv;

    /// <summary>Seconds until the banner closes; 0 once it is closing. A click anywhere closes the banner early.</summary>
    private float _secondsLeft;

    /// <summary>The game time at which the banner appeared.</summary>
    private double _shownAt;

    public AccountUpgradeTip()
    {
        OpenAnimatonId = -1; // no animations of the panel; the banner has its own
        CloseAnimatonId = -1;
        BloackRay = false; // the method Frame blocks clicks instead, but only while the banner is visible
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.AccountUpgradeTip.Prefab.AccountUpgradeTip_prefab;

    public override void OnCreate()
    {
        _banner = Controls.Get("GO_Banner");
        this.Hear<bool>(SysMessageTypes.SMT_KingExpedtion_UIShowControl, isShown => _delayAfterPanel = isShown ? 0 : _delayAfterPanel);
    }

    /// <param name="previousLevel">The level that the player had before; 0 for <paramref name="level"/> - 1.</param>
    public void Show(int level, int previousLevel = 0)
    {
        if (_first == 0)
        {
            _first = previousLevel > 0 ? previousLevel + 1 : level;
        }
        _CurLv = level;
        Controls.Get<Label>("Text_Levelup").Text = Text(_levelUpText);
        Controls.Get("GO_LastLv").SetActive(true);
        Controls.Get<Label>("Text_LastLv").Text = (_first - 1).ToString();
        Controls.Get<Label>("Text_CurLv").Text = level.ToString();
        var levels = SchemeMgr.singleton.GetAccountInfoMgr();
        var newLevels = levels._AccountInfoList._List.Keys.Where(number => number >= _first && number <= level);
        var features = newLevels.SelectMany(newLevel => levels.GetFunctionsOfLevel(newLevel));
        var names = features.Where(IsNamed).Select(NameOf).ToArray();
        var opened = string.Join(Text(SharedTexts.ListSeparator), names);
        _secondsLeft = _levelSeconds + (_itemSeconds * names.Length);
        Controls.Get("Text_Opened").SetActive(opened != "");
        Controls.Get<Label>("Text_Opened").Text = Text(_nowOpenText, opened);
        _banner.SetActive(false);
        DelayShow = _appearDelay;
    }

    /// <summary>Announces the current stage of the expedition, after a new level if there is one.</summary>
    public void ShowStage()
    {
        const int newStageText = 504005;
        _ShowStage = _CurLv > 0;
        if (_ShowStage)
        {
            return;
        }
        var stage = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(KingExpeditionSys.GetInstance().GetCurStage());
        Controls.Get<Label>("Text_Levelup").Text = Text(newStageText);
        Controls.Get<Label>("Text_CurLv").Text = stage == null ? "" : Text(stage.StageName);
        _secondsLeft = _levelSeconds;
        Controls.Get("GO_LastLv").SetActive(false);
        Controls.Get("Text_Opened").SetActive(false);
        _banner.SetActive(false);
        DelayShow = _appearDelay;
    }

    /// <summary>Closes the banner when the player presses the back key. Returns false if no banner is visible.</summary>
    public static bool Skip()
    {
        if (!UIMgr.instance.PanelOpened<AccountUpgradeTip>())
        {
            return false;
        }
        var tip = UIMgr.instance.OpenPanel<AccountUpgradeTip>(); // already open, so this only returns it
        var isVisible = tip._banner.ActiveSelf;
        if (isVisible)
        {
            tip.CloseBanner();
        }
        return isVisible;
    }

    /// <summary>Whether the banner names a feature. The feature must be unlocked, and have a text that introduces it.</summary>
    private static bool IsNamed(FunctionOpenType feature) => PlayerSys.GetInstance().CheckFunctionOpened(feature)
        && SchemeMgr.singleton.GetAccountInfoMgr().GetFunctionInfo(feature) is { } info && info.DescId2 != info.DescId; // equal if no text introduces the feature

    /// <summary>Shows the gifts for the new levels, which the player gets automatically. No other panel announces these gifts.</summary>
    private void ShowGifts()
    {
        var receivedFlags = LordLvGiftSys.GetInstance().lordLvGiftInfo?.FreeRewardFlag ?? 0;
        // receivedFlags has a bit for each gift. Rewards of type 0 are free, the others have to be bought.
        var gifts = SchemeMgr.singleton.GetLordLvGiftInfoMgr().aInfoList._List
            .Where(gift => gift.Value.Lv >= _first && gift.Value.Lv <= _CurLv && (receivedFlags & (1UL << gift.Key)) != 0)
            .SelectMany(static gift => gift.Value.Rewards.Where(static reward => reward.Type == 0))
            .GroupBy(static reward => reward.Id, static reward => reward.Num)
            .Select(static reward => new QuestReward { ItemId = reward.Key, Num = reward.Sum() }).ToList();
        Controls.Get("GO_Gifts").SetActive(gifts.Count > 0);
        _secondsLeft += _itemSeconds * gifts.Count;
        RewardCells.Show(Controls.Get("GO_Gifts"), gifts);
    }

    private static string NameOf(FunctionOpenType feature) => Text(SchemeMgr.singleton.GetAccountInfoMgr().GetGetFunctionName(feature));

    private static bool IsOtherPanelOpen() =>
        UIMgr.instance.PanelOpened<BattleResultPanel>() || UIMgr.instance.PanelOpened<BuildingLevelUpGradeShowPanel>() || UIMgr.instance.PanelOpened<HeroMapUpgradeTip>()
        || UIMgr.instance.PanelOpened<CommonDialogBox.RewardInfo>() || UIMgr.instance.GetCurPanel(UILayer.Info) is CommonDialogBox.RewardInfo // or a derived type
        || UIMgr.instance.PanelOpened<CommonDialogBox.ConfirmPanel>() || UIMgr.instance.GetCurPanel(UILayer.Panel) is KingExp.KingExpPanel { IsCelebrating: true };

    protected override void Frame()
    {
        // In a battle, clicks also reach what is behind the banner, so that the player can go on.
        SkinObject.GetComponent<CanvasGroup>()!.TakesTouches = _banner.ActiveSelf && !SceneController.IsInBattle;
        if (_banner.ActiveSelf)
        {
            CountDown();
            return;
        }
        if (IsOtherPanelOpen())
        {
            DelayShow = _delayAfterPanel;
            return;
        }
        DelayShow -= Time.Delta;
        if (DelayShow <= 0)
        {
            ShowGifts();
            _banner.SetActive(true);
            _shownAt = Time.Now;
            _banner.GetComponent<UIAnimationCtrl>()!.Play(_enterAnimation);
        }
    }

    private void CountDown()
    {
        if (_secondsLeft == 0)
        {
            return; // the banner is already closing
        }
        var isTouched = false;
        foreach (var touch in Input.Touches)
        {
            isTouched |= touch.Phase == TouchPhase.Began;
        }
        _secondsLeft -= Time.Delta;
        if ((isTouched && Time.Now - _shownAt > _unclosableSeconds) || _secondsLeft <= 0)
        {
            CloseBanner();
        }
    }

    private void CloseBanner()
    {
        if (_secondsLeft != 0)
        {
            _secondsLeft = 0;
            _banner.GetComponent<UIAnimationCtrl>()!.Play(_leaveAnimation, _ => ShowStageOrClose());
        }
    }

    private void ShowStageOrClose()
    {
        if (!_ShowStage)
        {
            Close();
            return;
        }
        _first = _CurLv = 0;
        ShowStage();
    }
}
