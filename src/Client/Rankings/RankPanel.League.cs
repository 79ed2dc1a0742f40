using Assets.Scripts.Sys.RankList;
using ItemMsg;
using LeagueMsg;
using RankMsg;

namespace Vantor.UI.Rank;

/// <content>The part with the league: a group of players who compete for weekly rewards.</content>
public sealed partial class RankPanel
{
    /// <summary>The league as the server last sent it.</summary>
    private MSG_RESP_RANK_GROUP_LOAD? groupRankData;

    /// <summary>Whether the player can claim a reward, or has claimed it.</summary>
    private REWARDS_STATUS rewardsStatus;

    /// <summary>The tier of the reward that the player can claim, as the server sent it.</summary>
    private LEAGUE_TIER_TYPE curTier;

    // The reward that the player has earned. Without one, the reward for the player's current rank.
    private IReadOnlyCollection<ITEM_INFO> itemInfoData = [];
    private IReadOnlyCollection<RESOURCE_INFO> resourceInfoData = [];

    /// <summary>Seconds until the league ends, as currently shown.</summary>
    private long _secondsLeft = -1;

    /// <summary>The glow of the reward button while a reward can be claimed.</summary>
    private BoxGlow? _glow;

    public override void OnClosed()
    {
        _glow?.Show(false);
        base.OnClosed();
    }

    protected override void Frame()
    {
        var secondsLeft = groupRankData == null ? 0 : SysMgr.GetInstance().SecondsUntil(groupRankData.RankRefreshDate);
        if (curTabId == League && secondsLeft != _secondsLeft)
        {
            _secondsLeft = secondsLeft;
            Controls.Get<Label>("Text_Time").Text = Text(SharedTexts.RefreshesInPrefix) + UITools.GetInstance().FormateTime2(secondsLeft, isRetainTopTwo: true); // such as "1d2h", or "5m10s" for less than an hour
        }
    }

    private void HearLeagueMessages()
    {
        this.Hear<MSG_RESP_RANK_GROUP_LOAD>(SysMessageTypes.SMT_RankList_GroupList, ShowLeague);
        this.HearResult(SysMessageTypes.SMT_RankList_Reward, result => HandleRewardResult((RankRetCode)result));
        this.Hear(SysMessageTypes.SMT_Rank_Group_Refresh, () =>
        {
            if (PageOf<RankPanel_HundredView>(League) != null)
            {
                OnRefreshDataEvent(); // a week has ended, so there may be a reward
            }
        });
    }

    private RankPanel_HundredView CreateLeaguePage()
    {
        var page = CreatePage<RankPanel_HundredView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_HundredView_prefab);
        page.RefreshDataEvent += OnRefreshDataEvent;
        return page;
    }

    /// <summary>Requests the list of the league.</summary>
    private static void OnRefreshDataEvent() => RankListSys.GetInstance().RequestGroupList(start: 0, _lastRankToRequest);

    private void ShowLeague(MSG_RESP_RANK_GROUP_LOAD list)
    {
        var page = PageOf<RankPanel_HundredView>(League);
        if (page == null)
        {
            return;
        }
        groupRankData = list;
        if (list.RankList.Count == 0)
        {
            page.NoListData(list);
            return;
        }
        page.InitRankGroupLoadData(list);
        ShowOwnRank(League, list.OwnRank?.Rank);
        StoreReward(list);
        _glow ??= new(Controls.Get("Button_TopReward"));
        _glow.Show(rewardsStatus == REWARDS_STATUS.RsAvailable);
        ShowTimeOfLeague();
    }

    /// <summary>Shows or hides the remaining time of the league.</summary>
    private void ShowTimeOfLeague() => Controls.Get("Text_Time").SetActive(curTabId == League && rewardsStatus != REWARDS_STATUS.RsAvailable);

    /// <summary>Stores the reward that the player has earned, or the reward for the current rank.</summary>
    private void StoreReward(MSG_RESP_RANK_GROUP_LOAD list)
    {
        if (list.GotRewards.Count > 0)
        {
            var earned = list.GotRewards.Values.Last();
            (rewardsStatus, curTier, itemInfoData, resourceInfoData) = (earned.Status, earned.Tier, earned.ItemData, earned.ResourceData);
            return;
        }
        var ownRank = list.OwnRank?.Rank ?? _noRank;
        // The Stop of a range is the Start of the next one, so two ranges can contain the rank. The last one is right.
        var range = list.Rewards.LastOrDefault(range => ownRank >= range.Start && ownRank <= range.Stop);
        (rewardsStatus, itemInfoData, resourceInfoData) = (REWARDS_STATUS.RsUnavailable, range?.ItemData ?? [], range?.ResourceData ?? []);
    }

    private void OnRewardClick()
    {
        if (rewardsStatus == REWARDS_STATUS.RsAvailable)
        {
            RankListSys.GetInstance().RequestRewards(curTier);
            return;
        }
        UIMgr.instance.OpenPanel<RewardTip>().ShowReward(RewardCells.ToRewards(itemInfoData, resourceInfoData), groupRankData);
    }

    private void HandleRewardResult(RankRetCode result)
    {
        const int alreadyClaimedText = 675305;
        switch (result)
        {
            case RankRetCode.Msg_Error_Rank_None:
                RewardInfo.ShowGained(itemInfoData, resourceInfoData);
                rewardsStatus = REWARDS_STATUS.RsGot;
                _glow?.Show(false);
                OnRefreshDataEvent(); // the new list brings back the remaining time, and the reward for the current rank
                break;
            case RankRetCode.Msg_Error_Rank_Rewards_HasGot:
                Toast(alreadyClaimedText);
                break;
            case RankRetCode.Msg_Error_Rank_BAG_FULL:
                Toast(SharedTexts.BagIsFull);
                break;
            default:
                MessagePanelMgr.GetInstance().ShowRefusal((int)result, $"The reward of league tier {curTier} was refused: {result}");
                break;
        }
    }
}
