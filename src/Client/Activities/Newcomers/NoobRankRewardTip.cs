namespace Vantor.UI.Activity;

/// <summary>What every place brings, at the season's end or every day.</summary>
public sealed class NoobRankRewardTip : UIBase_Tips
{
    private const int _season = 677181;
    private const int _daily = 677182;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip_prefab;

    /// <param name="place">The player's own, from 1: the list begins with what it brings.</param>
    public void Show(int group, bool isDaily, int place = 1)
    {
        var tiers = SchemeMgr.singleton.GetExpStageInfoMgr().GetKingExpedtionRankInfoList(group)?._List ?? [];
        var list = Controls.Get("Content");
        var row = ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.GO_RankInfo_prefab.LoadTemplate();
        Controls.Get<Label>("Text_Title").Text = Text(isDaily ? _daily : _season);
        foreach (var tier in tiers)
        {
            SceneObject.Instantiate(row, list.Transform).AddComponent<RankRewardInfoItem>().Show(tier, isDaily);
        }
        UITools.GetInstance().RefreshContentSizeFitter2(list);
        var own = tiers.FindIndex(tier => place <= tier.StopId);
        list.GetComponentInParent<ScrollView>()!.NormalizedPosition = new Vector2(0, 1 - (Math.Max(0, own) / MathF.Max(1, tiers.Count - 1)));
    }
}
