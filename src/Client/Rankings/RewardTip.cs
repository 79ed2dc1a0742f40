using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The panel with the reward for the player's rank in the league, the weekly ranking by power.</summary>
public sealed class RewardTip : UIBase_Info
{
    private MSG_RESP_RANK_GROUP_LOAD? groupRankData;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RewardTip_prefab;

    public override void OnCreate() => Controls.OnClick("Button_All", () => UIMgr.instance.OpenPanel<RankPanel_RewardTip>().CreateTipItem(groupRankData));

    /// <param name="league">The league's ranking; null until the server has sent it.</param>
    public void ShowReward(IEnumerable<QuestReward> rewards, MSG_RESP_RANK_GROUP_LOAD? league)
    {
        groupRankData = league;
        RewardCells.Show(Controls.Get("GO_SelfReward"), rewards);
    }
}
