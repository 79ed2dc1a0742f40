using AccountMsg;
using Vantor.Data.Materials;
using Vantor.Sys.Mall;

namespace Vantor.UI.Mall;

/// <summary>The mall's page with all passes. Each pass has a tab, whose index is its <see cref="BattlePassType"/>.</summary>
public sealed partial class MallPanel_Passes : MallPage
{
    /// <summary>The tabs of all passes.</summary>
    private TabCtrl _bp_TabCtrl = null!;

    /// <summary>The page of the gifts for reaching levels.</summary>
    private LordLvGiftContent _llgContent = null!;

    /// <summary>The page of the activity pass. The code calls it battle pass.</summary>
    private BattlePassContent _bpContent = null!;

    /// <summary>The page of the pass for raids. The code calls it arena rank pass.</summary>
    private ArenaRankPassContent _arpContent = null!;

    /// <summary>The page of the pass for the Peak Arena. The code calls it top arena pass.</summary>
    private TopArenaPassContent _tapContent = null!;

    /// <summary>The pages of all passes, by <see cref="BattlePassType"/>.</summary>
    private ContentBase[] _contents = [];

    /// <summary>Shown while the state of the activity pass is being loaded.</summary>
    private SceneObject _bp_Loading = null!;

    private ContentBase? _curShowContent;

    private static BattlePassSys PassSystem => BattlePassSys.GetInstance();

    /// <summary>The page of the selected pass; null for none and while its state is being loaded.</summary>
    private ContentBase? curShowContent
    {
        get => _curShowContent;
        set
        {
            if (value == _curShowContent)
            {
                return;
            }
            if (_curShowContent != null)
            {
                _curShowContent.Show(false);
            }
            _curShowContent = value;
            if (value != null)
            {
                value.Show(true);
                _bp_Loading.SetActive(false);
                value.OnRefresh();
            }
        }
    }

    public override void Init()
    {
        _bp_TabCtrl = Controls.Get("GO_BtnTop").AddComponent<TabCtrl>();
        _bp_TabCtrl.InitTab("Btn_Type");
        _bp_TabCtrl.ItemClickEvent += (_, page) => On_BP_Btn_TypeClick(page);
        _llgContent = Controls.Get("LLG_Content").AddComponent<LordLvGiftContent>();
        _bpContent = Controls.Get("BP_Content").AddComponent<BattlePassContent>();
        _arpContent = Controls.Get("AR_BP_Content").AddComponent<ArenaRankPassContent>();
        _tapContent = Controls.Get("TA_BP_Content").AddComponent<TopArenaPassContent>();
        _contents = [_llgContent, _bpContent, _arpContent, _tapContent];
        Array.ForEach(_contents, static content => content.Show(false));
        _bp_Loading = Controls.Get("Loading");
        _bp_Loading.GetComponent<Image>()!.Material = MaterialMgr.GetInstance().GetUILoadingMaterial();
        this.HearResult(SysMessageTypes.SMT_BattlePass_Refresh, RefreshPass);
        this.Hear(SysMessageTypes.SMT_BattlePass_GetReward, ShowReward);
        this.Hear(SysMessageTypes.SMT_BattlePass_BuyPoints, ShowBoughtPoints);
        this.Hear(SysMessageTypes.SMT_LordLvGift_Refresh, RefreshLevelGifts);
        this.Hear<MSG_RESP_LORD_GIFT_GET_REWARD>(SysMessageTypes.SMT_LordLvGift_GetReward, ShowLevelGift);
        UpdateDots();
    }

    /// <summary>
    /// Shows the requested pass, which can be of any kind. If it isn't open to the player, shows the first open pass. Shows the level gifts if no pass is
    /// open, or if only these gifts have a reward to claim.
    /// </summary>
    public void ShowBattlePassView()
    {
        if (Mall.curTabId == MallPanel.Passes && _bp_TabCtrl.GetTabId() == Mall.battlePassSubTabId)
        {
            return;
        }
        ShowTabs();
        var requested = Mall.battlePassSubTabId;
        var firstOpen = Array.FindIndex(_contents, static content => content.CheckOpened());
        _bp_TabCtrl.SetSelectedTab(_contents[requested].CheckOpened() || firstOpen < 0 ? requested : firstOpen);
        if (firstOpen < 0 || (LordLvGiftSys.GetInstance().showRedPoint && !PassSystem.showRedPoint))
        {
            ShowLordLvGiftContent(); // the player can't select these gifts, because their tab is hidden
        }
    }

    /// <summary>Shows a pass. Does nothing if the pass isn't open to the player.</summary>
    /// <param name="pass">The <see cref="BattlePassType"/>.</param>
    public void SelectPass(int pass)
    {
        if (_bp_TabCtrl.GetTabId() != pass)
        {
            _bp_TabCtrl.SetSelectedTab(pass);
        }
    }

    /// <summary>Shows the level gifts, whose tab is hidden.</summary>
    public void ShowLordLvGiftContent()
    {
        _bp_TabCtrl.UnSelected();
        curShowContent = _llgContent;
    }

    /// <summary>Updates the red dots of the passes at once. Without this call, a dot can take half a second to change.</summary>
    private void UpdateDots()
    {
        Controls.ShowWhile("RedPoint_BattlePass", static () => PassSystem.showRedPoint1);
        Controls.ShowWhile("RedPoint_ArenaRankPass", static () => PassSystem.showRedPoint2);
        Controls.ShowWhile("RedPoint_TopArenaPass", static () => PassSystem.showRedPoint3);
    }

    private void ShowTabs()
    {
        for (var page = 0; page < _contents.Length; page++)
        {
            _bp_TabCtrl.GetTabObj(page)!.SetActive(_contents[page].CheckOpened()); // always false for the level gifts
        }
    }

    /// <summary>Shows the page of a tab. Returns false if its pass isn't open to the player, so that the tab isn't selected.</summary>
    private bool On_BP_Btn_TypeClick(int page)
    {
        if (!_contents[page].CheckOpened())
        {
            return false;
        }
        Mall.battlePassSubTabId = page;
        switch ((BattlePassType)page)
        {
            case BattlePassType.Normal: // the activity pass
                ShowBattlePassContent();
                break;
            case BattlePassType.ArenaRank: // the raid pass
                ShowArenaRankPassContent();
                break;
            case BattlePassType.TopArena: // the Peak Arena's pass
                ShowTopArenaContent();
                break;
        }
        return true;
    }

    /// <summary>Requests the state of the activity pass. Its page is shown when the server has answered.</summary>
    private void ShowBattlePassContent()
    {
        curShowContent = null;
        _bp_Loading.SetActive(true);
        PassSystem.RequestBattlePassInfo();
    }

    private void ShowArenaRankPassContent() => curShowContent = _arpContent;

    private void ShowTopArenaContent() => curShowContent = _tapContent;

    /// <summary>Updates the page of a pass if it is visible, or shows it if the player is waiting for it.</summary>
    /// <param name="Result">The pass, a <see cref="BattlePassType"/>.</param>
    private void RefreshPass(int Result)
    {
        var content = _contents[Result];
        ShowTabs(); // a season may have begun
        if (curShowContent == content)
        {
            content.OnRefresh();
        }
        else if (curShowContent == null && content == _bpContent && _bp_TabCtrl.GetTabId() == Result)
        {
            curShowContent = content;
        }
    }

    /// <param name="Result">The pass, a <see cref="BattlePassType"/>.</param>
    /// <param name="aData">The request for the rewards; null if all available rewards were claimed.</param>
    private void ShowReward(int Result, object? aData)
    {
        // The option says which rewards of the step: free, premium or both.
        var (option, step) = aData switch
        {
            MSG_REQUEST_REWARD_TOKEN_GET_REWARD claim => (claim.Opt, claim.Idx),
            MSG_REQUEST_ARENA_REWARD_TOKEN_GET_REWARD claim => (claim.Opt, claim.Idx),
            MSG_REQUEST_TOP_ARENA_REWARD_TOKEN_GET_REWARD claim => (claim.Opt, claim.Idx),
            _ => (0, 0), // all available rewards
        };
        _contents[Result].OnGetReward(option, step);
    }

    private void ShowBoughtPoints()
    {
        _bpContent.OnBuyPoints();
        UpdateDots();
    }

    private void RefreshLevelGifts()
    {
        if (curShowContent == _llgContent)
        {
            _llgContent.OnRefresh();
        }
        UpdateDots();
    }

    /// <param name="Result">Which rewards of the level were claimed: 1 the free one, 2 the premium one, 3 both.</param>
    private void ShowLevelGift(int Result, MSG_RESP_LORD_GIFT_GET_REWARD reply)
    {
        _llgContent.OnGetReward(Result, reply.ListId);
        UpdateDots();
    }
}
