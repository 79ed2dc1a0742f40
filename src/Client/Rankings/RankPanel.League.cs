using Assets.Scripts.Sys.RankList;
using ItemMsg;
using LeagueMsg;
using RankMsg;

namespace Vantor.UI.Rank;

/// <content>The league, and what a place in it is worth when its time is over.</content>
public sealed partial class RankPanel
{
    private MSG_RESP_RANK_GROUP_LOAD? groupRankData;
    private REWARDS_STATUS rewardsStatus;

    /// <summary>The league whose reward can be claimed.</summary>
    private LEAGUE_TIER_TYPE curTier;

    private IReadOnlyCollection<ITEM_INFO> itemInfoData = [];
    private IReadOnlyCollection<RESOURCE_INFO> resourceInfoData = [];

    /// <summary>Of the button when a reward is ready.</summary>
    private BoxGlow? _glow;

    public override void OnClosed()
    {
        _glow?.Show(false);
        base.OnClosed();
    }

    private void HearLeague()
    {
        this.Hear<MSG_RESP_RANK_GROUP_LOAD>(SysMessageTypes.SMT_RankList_GroupList, On_SMT_RankList_GroupList);
        this.HearResult(SysMessageTypes.SMT_RankList_Reward, result => On_SMT_RankList_Reward((RankRetCode)result));
    }

    private RankPanel_HundredView CreateLeague()
    {
        var view = CreateView<RankPanel_HundredView>(ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_HundredView_prefab);
        view.RefreshDataEvent += OnRefreshDataEvent;
        return view;
    }

    /// <param name="start">The first place, from 0.</param>
    private static void OnRefreshDataEvent(int start) => RankListSys.GetInstance().RequestGroupList((uint)start, (uint)start + _page - 1);

    private void On_SMT_RankList_GroupList(int Result, MSG_RESP_RANK_GROUP_LOAD list)
    {
        const int refreshesIn = 339008;
        var view = ViewOf<RankPanel_HundredView>(League);
        if (Result != 0 || view == null)
        {
            return;
        }
        groupRankData = list;
        if (list.RankList.Count == 0)
        {
            view.NoListData(list);
            return;
        }
        view.InitRankGroupLoadData(list);
        ShowOwnPlace(League, list.OwnRank?.Rank);
        FindReward(list);
        _glow ??= new(Controls.Get("Button_TopReward"));
        _glow.Show(rewardsStatus == REWARDS_STATUS.RsAvailable);
        ShowTimeOfLeague();
        var left = SysMgr.GetInstance().SecondsUntil(list.RankRefreshDate);
        if (!Controls.Get("Text_Time").TryGetComponent<TimeTextCtrl>(out var time))
        {
            time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
            time.TimeOverEvent += static () => OnRefreshDataEvent(0); // the next league has begun
        }
        time.ShowTime(left, styleTxt: Text(refreshesIn) + "{0}", aType: TimeTextType.TwoTime);
    }

    /// <summary>Not beside a reward that waits.</summary>
    private void ShowTimeOfLeague() => Controls.Get("Text_Time").SetActive(curTabId == League && rewardsStatus != REWARDS_STATUS.RsAvailable);

    /// <summary>What the player has earned; else what his place would bring now.</summary>
    private void FindReward(MSG_RESP_RANK_GROUP_LOAD list)
    {
        if (list.GotRewards.Count > 0)
        {
            var earned = list.GotRewards.Values.Last();
            (rewardsStatus, curTier, itemInfoData, resourceInfoData) = (earned.Status, earned.Tier, earned.ItemData, earned.ResourceData);
            return;
        }
        var place = list.OwnRank?.Rank ?? _none;
        var band = list.Rewards.LastOrDefault(band => place >= band.Start && place <= band.Stop);
        (rewardsStatus, itemInfoData, resourceInfoData) = (REWARDS_STATUS.RsUnavailable, band?.ItemData ?? [], band?.ResourceData ?? []);
    }

    private void OnRewardClick()
    {
        if (rewardsStatus == REWARDS_STATUS.RsAvailable)
        {
            RankListSys.GetInstance().RequestRewards(curTier);
            return;
        }
        UIMgr.instance.OpenPanel<RewardTip>().ShowReward(RewardCells.Of(itemInfoData, resourceInfoData), groupRankData);
    }

    private void On_SMT_RankList_Reward(RankRetCode result)
    {
        const int taken = 675305;
        const int bagIsFull = 675306;
        switch (result)
        {
            case RankRetCode.Msg_Error_Rank_None:
                RewardInfo.ShowGained(itemInfoData, resourceInfoData);
                rewardsStatus = REWARDS_STATUS.RsGot;
                _glow?.Show(false);
                break;
            case RankRetCode.Msg_Error_Rank_Rewards_HasGot:
                Toast(taken);
                break;
            case RankRetCode.Msg_Error_Rank_BAG_FULL:
                Toast(bagIsFull);
                break;
            default:
                MessagePanelMgr.GetInstance().ShowRefusal((int)result, $"league reward {curTier}: {result}");
                break;
        }
    }
}
