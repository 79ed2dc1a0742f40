namespace Vantor.UI.Activity;

/// <summary>What every place brings, at the season's end or every day.</summary>
public sealed class NoobRankRewardTip : UIBase_Tips
{
    private const int _season = 677181;
    private const int _daily = 677182;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip_prefab;

    public void Show(int group, bool isDaily)
    {
        var row = ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.GO_RankInfo_prefab.LoadTemplate();
        Controls.Get<Label>("Text_Title").Text = Text(isDaily ? _daily : _season);
        foreach (var tier in SchemeMgr.singleton.GetExpStageInfoMgr().GetKingExpedtionRankInfoList(group)?._List ?? [])
        {
            SceneObject.Instantiate(row, Controls.Get("Content").Transform).AddComponent<RankRewardInfoItem>().Show(tier, isDaily);
        }
    }
}
