namespace Vantor.UI.Activity;

/// <summary>Base class of the panels with the rewards for the newcomer ranking.</summary>
public abstract class NoobRankTip : UIBase_Info
{
    public override bool NeedShowPanelBase() => true;

    /// <summary>Returns the ranges of ranks with their rewards. The group says which list of rewards applies.</summary>
    protected static List<KingExpedtionRankInfo> TiersOf(int group) => SchemeMgr.singleton.GetExpStageInfoMgr().GetKingExpedtionRankInfoList(group)?._List ?? [];

    /// <summary>Shows the rewards in rows, and returns the list that contains them.</summary>
    protected SceneObject Show(List<KingExpedtionRankInfo> tiers, bool isDaily)
    {
        var list = Controls.Get("Content");
        var row = ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardItem_prefab.LoadTemplate();
        foreach (var tier in tiers)
        {
            SceneObject.Instantiate(row, list.Transform).AddComponent<RankRewardInfoItem>().Show(tier, isDaily);
        }
        UITools.GetInstance().RefreshContentSizeFitter2(list);
        return list;
    }
}
