using LeagueMsg;
using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The tip with the rewards for all ranks in the league.</summary>
public sealed class RankPanel_RewardTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RewardTip_prefab;

    /// <param name="league">The league with its rewards; null shows none.</param>
    public void CreateTipItem(MSG_RESP_RANK_GROUP_LOAD? league) => CellRow.Show(
        Controls.Get("Content"), ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RewardTipItem_prefab, league?.Rewards ?? [],
        static (RankPanel_RewardTipItem row, GROUP_REWARDS range) => row.InitTipItem(range));
}
