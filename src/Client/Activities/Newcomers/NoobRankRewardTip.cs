namespace Vantor.UI.Activity;

/// <summary>The panel with the rewards at the end of the season, for all ranks or for a single range of them.</summary>
public sealed partial class NoobRankRewardTip : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip_prefab;

    public void Show(int group) => Show(TiersOf(group), isDaily: false);
}
