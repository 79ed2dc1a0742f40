using Vantor.Sys.Quest;

namespace Vantor.UI.Account;

/// <summary>The panel with the daily reward that was just claimed, and what the player needs for the next grade, such as "Captain 3".</summary>
public sealed class FeatsUpgradeRewardTip : RewardInfo
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Account.Feats.Prefab.RewardTip_prefab;

    /// <summary>Shows what the player needs for the next grade.</summary>
    public void ShowCondition()
    {
        var table = SchemeMgr.singleton.GetFeatsInfoMgr();
        var current = FeatsSys.GetInstance().GetCurFeatsId();
        var next = table.GetNextFeatsId(current);
        Controls.Get("GO_Condition").SetActive(next != current); // they are equal if the player has the highest grade
        FeatsConditionList.Show(Controls, table.GetFeatsInfo(rank: next.x, step: next.y)!, unmetMark: "Image2", unmetColor: "#FFFFFF");
    }
}
