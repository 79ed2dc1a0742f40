namespace Vantor.UI.Activity;

/// <summary>What every place brings at the season's end, or only some of them.</summary>
public sealed class NoobRankRewardTip : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip_prefab;

    public void Show(int group) => Show(TiersOf(group), isDaily: false);

    /// <param name="tier">From 0.</param>
    public void Show(int group, int tier) => Show([TiersOf(group)[tier]], isDaily: false);
}
