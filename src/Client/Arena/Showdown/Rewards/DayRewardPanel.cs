using Vantor.Sys.Arena;

namespace Vantor.UI.Arena.Showdown;

/// <summary>The panel with the showdown's daily rewards for a bracket of ranks, such as 11 to 100.</summary>
public sealed class DayRewardPanel : UIBase_Input
{
    private readonly List<ArenaRankInfo> rankInfoList = SchemeMgr.singleton.GetArenaInfoMgr().GetArenaRankInfoList();

    private InfiniteScrollView2 rewardContentSV = null!;
    private SceneObject go_RewardItemPfb = null!;

    /// <summary>Index of the bracket that contains the player's rank.</summary>
    private int selfTabId;

    /// <summary>Index of the bracket whose rewards are shown.</summary>
    private int _shownBracket;

    /// <summary>Index of today among the days of the season.</summary>
    private static int Today => ArenaSys.GetInstance().GetCurArenaRankRewardId();

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Arena.DayReward.Prefab.DayRewardPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Button_Close");
        Controls.OnClick("Button_Rank", () => SetBracketListVisible(!Controls.Get("GO_RankTab").ActiveSelf));
        Controls.Get<PopUpMenu>("GO_RankTab").Closed += () => SetBracketListVisible(isVisible: false); // turns the arrow if the back key closes the list
        var folder = ABResourcesFolder.GetInstance().UI.Arena.DayReward.Prefab;
        go_RewardItemPfb = folder.DayRewardPanel_RewardItem_prefab.LoadTemplate();
        rewardContentSV = Controls.Get<InfiniteScrollView2>("RewardContent");
        rewardContentSV._OnItemShow += (row, day) => row.GetOrAddComponent<DayRewardPanel_RewardItem>()
            .InitItem(day, ArenaRankRewards.RewardsOf(rankInfoList[_shownBracket], day), isTaken: _shownBracket == selfTabId && day < Today);
        var brackets = Controls.Get<InfiniteScrollView2>("Content");
        brackets._OnItemShow += FillBracketRow;
        brackets.Init(rankInfoList.Count, folder.DayRewardPanel_RankButton_prefab.LoadTemplate());
        SetBracketListVisible(isVisible: false);
    }

    /// <summary>Shows the rewards for the player's bracket.</summary>
    /// <param name="ranking">The player's rank, from 1; 0 for none.</param>
    public void SelectSelfRank(uint ranking)
    {
        selfTabId = ArenaRankRewards.BracketOf(rankInfoList, (int)ranking);
        OnTabItemClickEvent(selfTabId, RankTexts.RangeOf(rankInfoList, selfTabId));
    }

    /// <summary>Shows the rewards for a bracket.</summary>
    /// <param name="bracket">Index of the bracket.</param>
    /// <param name="rank">The text with the ranks in the bracket.</param>
    public void OnTabItemClickEvent(int bracket, string rank)
    {
        _shownBracket = bracket;
        SetBracketListVisible(isVisible: false);
        Controls.Get<Label>("Text_Rank").Text = rank;
        rewardContentSV.Init(rankInfoList[bracket].DayRewardInfoList.Count, go_RewardItemPfb);
        rewardContentSV.SetContentPosByItemId(Today);
    }

    private void FillBracketRow(SceneObject row, int index)
    {
        var button = row.GetOrAddComponent<DayRewardPanel_RankButton>(added => added.TabItemClickEvent += OnTabItemClickEvent);
        button.InitTabItem(index, RankTexts.RangeOf(rankInfoList, index));
    }

    /// <summary>Shows or hides the list from which the player chooses a bracket.</summary>
    private void SetBracketListVisible(bool isVisible)
    {
        Controls.Get("GO_RankTab").SetActive(isVisible);
        Controls.Get("Image_Arrow").Transform.LocalEulerAngles = new Vector3(0, 0, isVisible ? 180 : 0);
    }
}
