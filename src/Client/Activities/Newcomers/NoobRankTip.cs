namespace Vantor.UI.Activity;

/// <summary>Base class of the panels with the rewards for the newcomer ranking, in which new players compete in the expedition.</summary>
public abstract class NoobRankTip : UIBase_Info
{
    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    /// <summary>Returns the ranges of ranks with their rewards.</summary>
    /// <param name="group">Id of the ranking's rewards in the design table.</param>
    protected static List<KingExpedtionRankInfo> TiersOf(int group) => SchemeMgr.singleton.GetExpStageInfoMgr().GetKingExpedtionRankInfoList(group)?._List ?? [];

    /// <summary>Shows the rewards in rows, and returns the list that contains them.</summary>
    /// <param name="isDaily">Whether to show the daily rewards instead of those at the end of the season.</param>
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
