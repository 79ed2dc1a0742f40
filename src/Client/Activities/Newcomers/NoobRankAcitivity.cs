using RankMsg;
using Vantor.Sys.Activity;
using Vantor.UI.Account;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Activity;

/// <summary>The page with the newcomer ranking and its rewards. The ranking is loaded in parts.</summary>
public sealed class NoobRankAcitivity : ActivityBase
{
    /// <summary>Number of ranks that are loaded at once.</summary>
    private const int RequestCount = 20;
    private const int _seasonEndsInText = 677180;
    private const int _dailyGiftText = 405301;

    private readonly List<NOOB_ROLE_INFO> RankList = [];

    /// <summary>The rows with the rewards at the end of the season, for the first three ranges of ranks.</summary>
    private readonly List<RankRewardInfoItem> _rewardRows = [];
    private InfiniteScrollView2 _list = null!;
    private SceneObject _rowTemplate = null!;
    private NoobRankItem _own = null!;
    private TimeTextCtrl _time = null!;

    /// <summary>The last loaded part of the ranking, with the state of the daily reward.</summary>
    private MSG_RESP_LOAD_NOOB? RankData;

    /// <summary>The panel that is open while a part of the ranking is being loaded; otherwise null.</summary>
    private WaitingPanel? WaitingPanel;

    /// <summary>Whether the ranking may have more parts.</summary>
    private bool CanRequest = true;

    private static ActvityNoobRankSys Event => ActvityNoobRankSys.GetInstance();

    /// <summary>Whether the reward for yesterday's rank can be claimed.</summary>
    private bool HasReward => RankData?.DailyRewardsStatus == 1;

    /// <summary>Id of this ranking's rewards in the design table.</summary>
    private int GroupId => (int)(RankData?.AwardGroupId ?? 0);

    /// <summary>The rank that decides about the daily reward, from 1: yesterday's until its reward has been claimed, then the current one.</summary>
    private int CurRank => (HasReward ? RankData!.DailyRank : RankData?.OwnRank?.Rank ?? 0) + 1;

    /// <summary>The kind of player card that opens when a row is clicked. Depends on whether the player has come from the expedition.</summary>
    private ModuleType CardType => IsKingExpTurnTo ? ModuleType.Rank : ModuleType.Common;

    protected override void Init()
    {
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankItem_prefab.LoadTemplate();
        _list = Controls.Get<InfiniteScrollView2>("Content");
        _list._OnItemShow += OnRowShow;
        _own = Controls.Get("NoobRankItem").AddComponent<NoobRankItem>();
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () => CloseActivity();
        for (var number = 1; Controls.Get("GO_RankList").Transform.Find($"GO_RankInfo{number}") is var row && row != null; number++)
        {
            _rewardRows.Add(row.Owner.AddComponent<RankRewardInfoItem>());
        }
        Controls.OnClick("Button_Help", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.NewcomerRanking));
        Controls.OnClick("Button_ShowReward", () => UIMgr.instance.OpenPanel<NoobRankRewardTip>().Show(GroupId));
        Controls.OnClick("Button_Reward", OnButton_RewardClick);
        Controls.OnClick("Button_Battle", OnButton_BattleClick);
        this.Hear<MSG_RESP_LOAD_NOOB>(SysMessageTypes.SMT_KingExpedtion_NoobRank, AddPart);
        this.Hear<MSG_RESP_QUERY_NOOB_SUMMARY>(SysMessageTypes.SMT_KingExpedtion_NoobSummary, UpdateDailyReward);
        this.Hear<MSG_RESP_NOOB_DAILY_REWARD>(SysMessageTypes.SMT_KingExpedtion_NoobReward, ShowClaimedReward);
    }

    /// <summary>Requests the next part of the ranking, with the player's own rank and reward.</summary>
    protected override void Show() => RequestList();

    protected override void Destroyed() => StopWaiting();

    private void RequestList()
    {
        if (CanRequest && WaitingPanel == null)
        {
            WaitingPanel = UIMgr.instance.OpenPanel<WaitingPanel>();
            Event.RequestNoob(RankList.Count, RankList.Count + RequestCount);
        }
    }

    private void StopWaiting()
    {
        if (WaitingPanel != null)
        {
            WaitingPanel.Close();
        }
        WaitingPanel = null;
    }

    /// <summary>Fills a row. The empty row after the last newcomer requests the next part.</summary>
    private void OnRowShow(SceneObject cell, int index)
    {
        var row = cell.GetOrAddComponent<NoobRankItem>();
        if (index < RankList.Count)
        {
            row.Show(RankList[index], isOwn: false, CardType);
            return;
        }
        row.Clear();
        RequestList();
    }

    private void AddPart(int Result, MSG_RESP_LOAD_NOOB part)
    {
        StopWaiting();
        if (Result != 0)
        {
            CanRequest = false;
            return;
        }
        RankData = part;
        CanRequest = part.RankList.Count > 0;
        if (CanRequest)
        {
            RankList.AddRange(part.RankList);
            ShowRanking(part);
        }
        ShowRewardButton();
    }

    private void ShowRanking(MSG_RESP_LOAD_NOOB part)
    {
        _list.Init(RankList.Count + 1, _rowTemplate, Refresh: true); // keeps the scroll position
        _own.Owner.SetActive(part.OwnRank != null);
        if (part.OwnRank != null)
        {
            _own.Show(part.OwnRank, isOwn: true, CardType);
        }
        _time.ShowTime(SysMgr.GetInstance().SecondsUntil(part.RefreshDate), styleTxt: Text(_seasonEndsInText), aType: TimeTextType.FullTime_Days);
        var ranges = SchemeMgr.singleton.GetExpStageInfoMgr().GetKingExpedtionRankInfoList(GroupId)?._List ?? [];
        for (var i = 0; i < _rewardRows.Count; i++)
        {
            _rewardRows[i].Owner.SetActive(i < ranges.Count);
            if (i < ranges.Count)
            {
                _rewardRows[i].Show(ranges[i], isDaily: false);
            }
        }
    }

    private void ShowRewardButton()
    {
        Controls.Get("Image_Closed").SetActive(HasReward); // the gift is closed until the reward has been claimed
        Controls.Get("Image_Open").SetActive(!HasReward);
        Controls.Get<Label>("Text_Reward255").Text = Text(_dailyGiftText, CurRank.ToString());
        RefreshTab();
    }

    private void OnButton_RewardClick()
    {
        if (HasReward)
        {
            Event.RequestReward();
            return;
        }
        UIMgr.instance.OpenPanel<NoobRankRewardTip2>().Show(GroupId, CurRank);
    }

    /// <summary>Leads the player to the expedition. A player who came from there returns when the panel closes.</summary>
    private void OnButton_BattleClick()
    {
        CloseActivity();
        if (!IsKingExpTurnTo)
        {
            Post(SysMessageTypes.SMT_OpenFunction, (int)Feature.Expedition);
        }
    }

    /// <summary>Updates the daily reward. At midnight, it changes to the reward for yesterday's rank.</summary>
    private void UpdateDailyReward(int Result, MSG_RESP_QUERY_NOOB_SUMMARY summary)
    {
        if (Result == 0 && RankData != null)
        {
            RankData.DailyExpires = summary.DailyExpires;
            RankData.DailyRank = summary.DailyRank;
            RankData.DailyRewardsStatus = summary.DailyRewardsStatus;
            ShowRewardButton();
        }
    }

    private void ShowClaimedReward(int Result, MSG_RESP_NOOB_DAILY_REWARD reply)
    {
        if (Result != 0 || RankData == null)
        {
            return;
        }
        var rewards = SchemeMgr.singleton.GetExpStageInfoMgr().GetDailyRewardList(GroupId, RankData.DailyRank) ?? [];
        RankData.DailyExpires = reply.DailyExpires;
        RankData.DailyRank = (int)reply.DailyRank;
        RankData.DailyRewardsStatus = reply.DailyRewardsStatus;
        RewardInfo.ShowGained(rewards);
        ShowRewardButton();
    }
}
