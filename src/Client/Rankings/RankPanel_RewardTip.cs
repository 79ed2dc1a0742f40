using RankMsg;

namespace Vantor.UI.Rank;

/// <summary>The rewards of the league, by bands of places.</summary>
public sealed class RankPanel_RewardTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RewardTip_prefab;

    public void CreateTipItem(MSG_RESP_RANK_GROUP_LOAD? league)
    {
        var row = ABResourcesFolder.GetInstance().UI.Rank.Prefab.RankPanel_RewardTipItem_prefab.LoadTemplate();
        foreach (var band in league?.Rewards ?? [])
        {
            SceneObject.Instantiate(row, Controls.Get("Content").Transform).AddComponent<RankPanel_RewardTipItem>().InitTipItem(band);
        }
    }
}
