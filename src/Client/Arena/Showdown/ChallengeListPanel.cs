using ArenaMsg;
using Vantor.Sys.Arena;
using Vantor.UI.Hero;
using static Vantor.UI.CommonDialogBox.ConfirmPanel;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The panel with four opponents to choose from. The player can request others.</summary>
public sealed class ChallengeListPanel : UIBase_Info
{
    private SceneObject go_ChallengeItemPfb = null!;

    /// <summary>The time until the player gets a further challenge.</summary>
    private TimeTextCtrl addTimeTextCtrl = null!;

    /// <summary>Whether no opponents have been shown yet.</summary>
    private bool isFirstShow = true;

    /// <summary>The power of the player's team, as text.</summary>
    private string _ownPower = "";

    public delegate void BeginChallenge(int indexId, string selfCombat, string otherCombat);

    /// <summary>Raised when the player has chosen an opponent; the arguments are the opponent's index and both teams' power.</summary>
    public event BeginChallenge? BeginChallengeEvent;

    private static ArenaSys ArenaSystem => ArenaSys.GetInstance();

    private static ArenaBaseInfo Rules => SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.ChallengeListPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Button_Close", "Button_Bg");
        Controls.OnClick("Button_Refresh", RefreshChallengeList);
        Controls.OnClick("Button_Add", OnButtonAddClick);
        go_ChallengeItemPfb = ABResourcesFolder.GetInstance().UI.Arena.Showdown.Prefab.ChallengeListPanel_ChallengeItem_prefab.LoadTemplate();
        addTimeTextCtrl = Controls.Get("Text_AddTime").AddComponent<TimeTextCtrl>();
        addTimeTextCtrl.TimeOverEvent += RefreshChallengeCount;
        this.Hear<MSG_RESP_REFRESH_MATCH_DATA>(SysMessageTypes.SMT_Arena_RefreshMatchData, ON_SMT_ArenaRefreshMatchDataCallback);
        this.Hear(SysMessageTypes.SMT_Arena_Buy, RefreshChallengeCount);
        SetSelfComb();
        RefreshChallengeCount();
    }

    /// <summary>
    /// Requests a new list of opponents. The server replaces its own list at once, so the opponents that are still shown can't be chosen any more.
    /// </summary>
    public void RefreshChallengeList()
    {
        foreach (var row in Rows())
        {
            row.ButtonUnClick(); // disables the row's button
        }
        ArenaSystem.RequestRefresh();
    }

    private void ON_SMT_ArenaRefreshMatchDataCallback(MSG_RESP_REFRESH_MATCH_DATA list)
    {
        ShowChallengeList(list);
        if (list.RetCode == 0)
        {
            StartRoutine(RefreshButton.DisableBriefly(Controls));
        }
    }

    private void RefreshChallengeCount()
    {
        ChallengeCount.Show(Controls);
        ChallengeCount.ShowTimeToNextChallenge(addTimeTextCtrl);
        Controls.Get("Button_Add").SetActive(ArenaSystem.GetFightCount() == 0);
        Controls.Get<Image>("Button_Add").SetGrey(ArenaSystem.GetBuyLeftCount() < 1);
        foreach (var row in Rows())
        {
            row.ShowCanChallenge();
        }
    }

    /// <summary>Offers one more challenge for gems.</summary>
    private void OnButtonAddClick()
    {
        const int challengeCostsText = 320536;
        const int buyChallengeText = 320530;
        const string gem = "GEM";
        const float gemSize = 50;
        const float gemOffset = -5;
        var (dialogs, purchasesLeft) = (MessagePanelMgr.GetInstance(), ArenaSystem.GetBuyLeftCount());
        if (purchasesLeft < 1)
        {
            dialogs.ShowSingleConfirmPanel(Text(SharedTexts.AllAttemptsBought, Rules.AddMax.ToString()), null);
        }
        else if (PlayerSys.GetInstance().GetPlayerResource().Gemstone < Rules.AddCost)
        {
            dialogs.ShowSingleConfirmPanel(Text(challengeCostsText, Text(SharedTexts.NeedsGems), Rules.AddCost.ToString()), null);
        }
        else
        {
            dialogs.ShowImageTextConfirmPanel(
                Text(buyChallengeText, LinkImageText.GetImgRichText(gem, gemSize), Rules.AddCost.ToString()), PurchaseConfirmCallback, isSingle: true,
                static name => name == gem ? UIResourcesMgr.GetInstance().GetResoucesIcon_Small(ResourceType.RT_Gem) : null, gemOffset, Text(SharedTexts.PurchasesLeft, purchasesLeft.ToString()));
        }
    }

    private static void PurchaseConfirmCallback(ConfirmPanelResult answer, object? source, bool isOn)
    {
        if (answer == ConfirmPanelResult.OK)
        {
            ArenaSystem.RequestByFightCount(IsUseItem: false); // buys a challenge with gems, not with a ticket
        }
    }

    private IEnumerable<ChallengeListPanel_ChallengeItem> Rows() => Controls.Get("GO_ChallengeList").GetComponentsInChildren<ChallengeListPanel_ChallengeItem>();

    private void ShowChallengeList(MSG_RESP_REFRESH_MATCH_DATA list)
    {
        if (list.RetCode != 0)
        {
            EnableOldList();
            return;
        }
        if (!isFirstShow)
        {
            Toast(SharedTexts.ListRefreshed);
        }
        isFirstShow = false;
        var parent = Controls.Get("GO_ChallengeList").DestroyAllChildNow().Transform;
        foreach (var (index, opponent) in list.MatchDatas.Index())
        {
            var row = SceneObject.Instantiate(go_ChallengeItemPfb, parent).AddComponent<ChallengeListPanel_ChallengeItem>();
            row.InitItem(index, opponent);
            row.ChallengeItemClickEvent += OnChallengeButtonClickEvent;
        }
        RefreshChallengeCount();
    }

    /// <summary>Enables the shown opponents again, because the server has refused to replace them.</summary>
    private void EnableOldList()
    {
        foreach (var row in Rows())
        {
            row.ButtonCanClick();
        }
        RefreshChallengeCount();
    }

    /// <summary>Shows the player's team and its power.</summary>
    private void SetSelfComb()
    {
        var heroes = ArenaSystem.GetShowdownHeroList() ?? [];
        var power = HeroAttributeShow.GetPowerSum_Self(heroes);
        _ownPower = UITools.GetInstance().ShowNumber((uint)power);
        Controls.Get<Label>("Text_SelfComb").Text = heroes.Count == 0 ? "0" : Text(SharedTexts.Power) + power;
        Controls.Get("GO_NoTeam").SetActive(heroes.Count == 0);
        HeroHeads.Show(Controls.Get("GO_SelfHeads"), heroes);
    }

    private void OnChallengeButtonClickEvent(int index, string otherPower)
    {
        Close(Immediately: true);
        BeginChallengeEvent?.Invoke(index, _ownPower, otherPower);
    }
}
