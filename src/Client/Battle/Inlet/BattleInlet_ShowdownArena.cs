using System.Collections;
using ArenaMsg;
using Vantor.Battle;
using Vantor.Game.Map;
using Vantor.Sys.Arena;
using Vantor.UI.Arena.Showdown;
using Vantor.UI.Hero;

namespace Vantor.UI.Battle.BattleInlet;

/// <summary>The showdown's page in the panel for choosing a battle.</summary>
public sealed class BattleInlet_ShowdownArena : BattleInletPage
{
    private BoxGlow _rewardBoxGlow = null!;
    private TimeTextCtrl _timeToNextChallenge = null!;

    /// <summary>The server's last answer: the opponents, or a refusal. Null while new opponents are needed.</summary>
    private MSG_RESP_REFRESH_MATCH_DATA? curMatchData;

    /// <summary>Whether no opponents have been received yet.</summary>
    private bool isFirstShow = true;

    /// <summary>Whether the player has asked for new opponents. If so, a message is shown when they arrive.</summary>
    private bool isPlayerClickRefresh;

    /// <summary>The total power of the chosen opponent's heroes.</summary>
    private string otherCombat = "";

    /// <summary>The total power of the player's heroes when the opponent was chosen, as text.</summary>
    private string _ownCombat = "";

    /// <summary>Whether the clouds have been visible for the minimum time.</summary>
    private bool _filled;

    /// <summary>Whether the battle has been loaded behind the clouds.</summary>
    private bool _loaded;

    /// <summary>Seconds until the season ends, as last shown.</summary>
    private int _shownSeconds = int.MinValue;

    public override FunctionOpenType Function => Feature.Showdown;

    private static ArenaSys ArenaSystem => ArenaSys.GetInstance();

    public override bool WarnIfSeasonEnds() => ArenaSeason.WarnIfClosing(ArenaSystem.GetArenaRemainTime());

    public override void Show()
    {
        ShowShowdownArenaView();
        if (curMatchData == null)
        {
            RefreshChallengeList(); // requests opponents
        }
        else
        {
            ShowChallengeList(curMatchData);
        }
        RefreshChallengeCount();
        _rewardBoxGlow.Show(ArenaSystem.RewardBoxState == ArenaSys.BoxIsFull);
        SaveSArenaPointRankToLocal();
    }

    /// <summary>Updates the remaining time. In the last half hour of the season, shows a notice; the panel closes together with it.</summary>
    public override void ShowTime()
    {
        var secondsLeft = ArenaSystem.GetArenaRemainTime();
        if (secondsLeft != _shownSeconds)
        {
            _shownSeconds = secondsLeft;
            Controls.Get<Label>("Text_Time").Text = Text(SharedTexts.SeasonEnds, UITools.GetInstance().FormateTime6(secondsLeft));
        }
        if (secondsLeft <= ArenaSeason.LastHalfHour && UIMgr.instance.PanelOpened<ArenaViewPanel>()) // that screen shows the notice itself
        {
            // Chooses the page of the expedition instead of this one. The player sees that page after closing the ArenaViewPanel.
            Panel.UnselectShowdown();
            Panel.Reselect();
            return;
        }
        if (Owner.ActiveInHierarchy && WarnIfSeasonEnds()) // during a battle, the notice waits until the player is back
        {
            Panel.UnselectShowdown(); // so that the panel doesn't call this method again
            var notice = UIMgr.instance.OpenPanel<MaintainPanel>();
            notice.ShowInfo(MaintainPanel.Showdown);
            notice.CloseEvent += _ => Panel.IfThere(static panel => panel.Close());
        }
    }

    protected override void Created()
    {
        _rewardBoxGlow = new BoxGlow(Controls.Get("Button_Reward"));
        Controls.ShowWhile("GO_BoxFull", static () => ArenaSystem.RewardBoxState == ArenaSys.BoxIsFull);
        _timeToNextChallenge = Controls.Get("Text_AddTime").AddComponent<TimeTextCtrl>();
        _timeToNextChallenge.TimeOverEvent += RefreshChallengeCount;
        Controls.OnClick("Button_Refresh", OnButtonRefreshClick);
        Controls.OnClick("Button_Add", static () => UIMgr.instance.OpenPanel<SArenaBuyFightCountPanel>().ShowPanelContent());
        Controls.OnClick("Button_Reward", () => ArenaViewPanel.OpenBox(Controls.Get("Button_Reward")));
        Controls.OnClick("Button_Rank", static () =>
        {
            if (ArenaViewPanel.CheckHasRank())
            {
                ArenaViewPanel.OnButtonMoreClick(); // opens the ranking
            }
        });
        Controls.OnClick("Button_Shop", OpenArenaShop);
        Controls.OnClick("Button_Arena", ArenaViewPanel.Enter);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshSelfRank, UpdateSelfRank);
        this.HearResult(SysMessageTypes.SMT_Arena_Match, ShowMatchError);
        this.Hear<MSG_RESP_REFRESH_MATCH_DATA>(SysMessageTypes.SMT_Arena_RefreshMatchData, ReceiveOpponents);
        this.HearResult(SysMessageTypes.SMT_Arena_Buy, UpdateAfterPurchase);
        this.Hear(SysMessageTypes.SMT_Arena_ShowFlag, () => Panel.Reselect()); // updates the page
        this.Hear<MSG_RESP_ARENA_GET_SHOWDOWN_REWARD>(SysMessageTypes.SMT_Arena_RankDayReward2, ShowDailyReward);
        this.Hear(SysMessageTypes.SMT_Arena_RefreshUIView, RequestNewOpponents);
    }

    private void ShowShowdownArenaView()
    {
        const int titleText = 320501;
        const int seasonOpenText = 506009;
        Panel.SetTitle(titleText);
        Controls.Get<Label>("Text_Season").Text = Text(seasonOpenText);
        PointRankChangeTipPanel.ShowIfChanged(InletType.ShowdownArena);
        ShowSelfRank();
        ArenaSystem.RequestRanking(eRankType.ERtSelf, EM_ARENA_TYPE.EArenaShowdown);
    }

    /// <summary>Stores the player's points and rank as seen, so that only later changes are announced.</summary>
    private static void SaveSArenaPointRankToLocal() => PointRankChangeTipPanel.StoreAsSeen(InletType.ShowdownArena);

    private void UpdateSelfRank()
    {
        ShowSelfRank();
        if (Owner.ActiveInHierarchy)
        {
            PointRankChangeTipPanel.ShowIfChanged(InletType.ShowdownArena);
        }
    }

    private void ShowSelfRank()
    {
        if (ArenaSystem.GetShowdownRankData() is { } standing)
        {
            Controls.Get<Label>("Text_SelfPoint").Text = $"{standing.Point}";
            Controls.Get<Label>("Text_Rank").Text = standing.Ranking == 0 ? Text(SharedTexts.Unranked) : $"{Text(SharedTexts.Rank)}{Colon}{standing.Ranking}";
        }
    }

    private IEnumerable<ChallengeItem> Rows() => Controls.Get("ChallengeListContent").GetComponentsInChildren<ChallengeItem>();

    /// <summary>Requests new opponents. The old ones can't be chosen any more, because the server only accepts the latest.</summary>
    private void RefreshChallengeList()
    {
        foreach (var row in Rows())
        {
            row.ButtonUnClick();
        }
        curMatchData = null; // otherwise, Show would enable the old opponents again
        ArenaSystem.RequestRefresh();
    }

    private void OnButtonRefreshClick()
    {
        isPlayerClickRefresh = true;
        RefreshChallengeList();
    }

    private void ReceiveOpponents(MSG_RESP_REFRESH_MATCH_DATA list)
    {
        if (list.RetCode == 0)
        {
            if (isPlayerClickRefresh && !isFirstShow) // no message for the first list
            {
                Toast(SharedTexts.ListRefreshed);
            }
            isPlayerClickRefresh = isFirstShow = false;
            Panel.StartRoutine(RefreshButton.DisableBriefly(Controls));
        }
        ShowChallengeList(list);
    }

    /// <summary>Shows the opponents. After a refusal, the old ones stay, but can't be chosen.</summary>
    private void ShowChallengeList(MSG_RESP_REFRESH_MATCH_DATA list)
    {
        curMatchData = list;
        if (list.RetCode != 0)
        {
            return;
        }
        SetShowdownArenaSelfInfo();
        var rows = Controls.Get("ChallengeListContent").DestroyAllChildNow().Transform;
        var template = ABResourcesFolder.GetInstance().UI.Battle.BattleInlet.Prefab.ShowdownArena_ChallengeItem_prefab.LoadTemplate();
        foreach (var (index, opponent) in list.MatchDatas.Index())
        {
            var row = SceneObject.Instantiate(template, rows).AddComponent<ChallengeItem>();
            row.InitChallengeItem(index, opponent);
            row.ChallengeItemClickEvent += OnChallengeItemClickEvent;
        }
    }

    /// <summary>Shows the total power of the heroes in the player's formation.</summary>
    private void SetShowdownArenaSelfInfo() =>
        Controls.Get<Label>("Text_SelfCombat").Text = UITools.GetInstance().ShowNumber((uint)HeroAttributeShow.GetPowerSum_Self(ArenaSystem.GetShowdownHeroList() ?? []));

    /// <summary>Shows how many challenges are left, and whether the opponents can be challenged.</summary>
    private void RefreshChallengeCount()
    {
        ChallengeCount.Show(Controls);
        ChallengeCount.ShowTimeToNextChallenge(_timeToNextChallenge);
        ChallengeCount.ShowBuyButton(Controls);
        foreach (var row in Rows())
        {
            row.ShowCanChallenge();
        }
    }

    private void UpdateAfterPurchase(int result)
    {
        if (result == 0)
        {
            Panel.Reselect();
        }
    }

    private void ShowDailyReward(MSG_RESP_ARENA_GET_SHOWDOWN_REWARD reward)
    {
        if (Owner.ActiveInHierarchy) // otherwise ArenaViewPanel shows the reward
        {
            UIMgr.instance.OpenPanel<ArenaView_DailyRewardTip>().ShowDailyRewardItem2(reward);
        }
        Panel.Reselect();
    }

    /// <summary>Starts a battle against an opponent. The panel is hidden while the battle loads behind clouds.</summary>
    /// <param name="index">Index of the opponent in the list.</param>
    /// <param name="otherCombat">The total power of the opponent's heroes, as text.</param>
    private void OnChallengeItemClickEvent(int index, string otherCombat)
    {
        const float minSeconds = 1.5f;
        const bool opensCloudsAfterError = false; // OnLoaded opens them
        if (BattleScheduler.singleton.Requested)
        {
            // Ignores the chosen opponent, because another battle has already been requested. The player can choose again.
            ArenaSystem.IsClickMatch = false;
            return;
        }
        this.otherCombat = otherCombat;
        _ownCombat = Controls.Get<Label>("Text_SelfCombat").Text;
        _filled = _loaded = false;
        Panel.HidePanel();
        // The panel can't run the routine, because a slow server's answer to an earlier request, such as a treasure, may close the panel before the battle.
        BattleScheduler.singleton.SetLoading(() => CameraMove.GetInstance().StartRoutine(FillLoading(minSeconds)), onAfterLoad: OnLoaded);
        Post(SysMessageTypes.SMT_UI_HideMainUI);
        // Closes the clouds, then requests the battle.
        CameraMove.GetInstance().LoadingSet(() => BattleScheduler.singleton.RequestBattle(E_CombatType.Arena, index), opensCloudsAfterError);
    }

    private IEnumerator FillLoading(float seconds)
    {
        yield return Wait.Seconds(seconds);
        _filled = true;
        OnLoadOver();
    }

    private void OnLoaded(BattleMessageEnum.InitialOver result)
    {
        if (result.resp != 0 && result.eCombatType != E_CombatType.Arena)
        {
            return; // another battle has begun while the clouds were closing. The showdown will replace it, and open the formation itself
        }
        _loaded = result.resp != 0; // 0 means that the battle can't be loaded
        if (_loaded)
        {
            OnLoadOver();
            return;
        }
        ArenaSystem.IsClickMatch = false;
        UIMgr.instance.SetBlocksRaycasts(true); // allows clicks again
        CameraMove.GetInstance().LoadingCloseWorld(); // despite its name, opens the clouds
        Post(SysMessageTypes.SMT_UI_ShowMainUI);
        Panel.IfThere(static panel => panel.ShowPanel()); // it may have been closed since
    }

    /// <summary>Opens the <see cref="ArenaMatchPanel"/>, once the battle is loaded and the clouds have been visible for the minimum time.</summary>
    private void OnLoadOver()
    {
        if (_filled && _loaded)
        {
            _filled = _loaded = false;
            UIMgr.instance.OpenPanel<ArenaMatchPanel>().ShowTopCombat(_ownCombat, otherCombat);
        }
    }

    private void ShowMatchError(int result)
    {
        if (result != 0 && Owner.ActiveInHierarchy) // otherwise ArenaViewPanel shows the error
        {
            Toast(SharedTexts.MatchFailed);
        }
    }

    /// <summary>Requests new opponents after a battle.</summary>
    private void RequestNewOpponents()
    {
        curMatchData = null;
        Panel.Reselect();
    }
}
