namespace Vantor.UI.Activity;

/// <summary>The panel with the rewards at the end of the season, for all ranks or for a single range of them.</summary>
public sealed partial class NoobRankRewardTip : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip_prefab;

    /// <param name="group">Id of the list of rewards that applies.</param>
    public void Show(int group) => Show(TiersOf(group), isDaily: false);
}
