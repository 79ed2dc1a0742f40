using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>What the places of the showdown bring, day by day through the season: first for the player's own, and for any other that he chooses.</summary>
public sealed class DayRewardPanel : UIBase_Input
{
    private readonly List<ArenaRankInfo> rankInfoList = SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRankInfoList();

    private InfiniteScrollView2 rewardContentSV = null!;
    private SceneObject go_RewardItemPfb = null!;
    private int selfTabId;

    /// <summary>The bracket that is shown.</summary>
    private int _shown;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.DayReward.Prefab.DayRewardPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_Rank", () => ShowRanks(!Controls.Get("GO_RankTab").ActiveSelf));
        var folder = ABResourcesFolder.GetInstance().UI.Arena.DayReward.Prefab;
        go_RewardItemPfb = folder.DayRewardPanel_RewardItem_prefab.LoadTemplate();
        rewardContentSV = Controls.Get<InfiniteScrollView2>("RewardContent");
        rewardContentSV._OnItemShow += (row, day) => row.GetOrAddComponent<DayRewardPanel_RewardItem>()
            .InitItem(day, ArenaPlaces.RewardsOf(rankInfoList[_shown], day), _shown == selfTabId && day < ArenaSys.GetInstance().GetCurArenaRankRewardId());
        var ranks = Controls.Get<InfiniteScrollView2>("Content");
        ranks._OnItemShow += (row, index) => row.GetOrAddComponent<DayRewardPanel_RankButton>().InitTabItem(RankTexts.RangeOf(rankInfoList, index), () => Show(index));
        ranks.Init(rankInfoList.Count, folder.DayRewardPanel_RankButton_prefab.LoadTemplate());
        ShowRanks(false);
    }

    public void SelectSelfRank(int ranking) => Show(selfTabId = ArenaPlaces.BracketOf(rankInfoList, ranking));

    private void Show(int bracket)
    {
        _shown = bracket;
        ShowRanks(false);
        Controls.Get<Label>("Text_Rank").Text = RankTexts.RangeOf(rankInfoList, bracket);
        rewardContentSV.Init(SchemeMgr.singleton.GetArenaInfoMgr().ArenaBaseInfo.Duration, go_RewardItemPfb);
        rewardContentSV.SetContentPosByItemId(ArenaSys.GetInstance().GetCurArenaRankRewardId());
    }

    private void ShowRanks(bool isShown)
    {
        Controls.Get("GO_RankTab").SetActive(isShown);
        Controls.Get("Image_Arrow").Transform.LocalEulerAngles = new Vector3(0, 0, isShown ? 180 : 0);
    }
}
