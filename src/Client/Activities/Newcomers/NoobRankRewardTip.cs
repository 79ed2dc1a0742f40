namespace Vantor.UI.Activity;

/// <summary>The panel with the rewards that players get when a season of the newcomer ranking ends, for each range of ranks.</summary>
public sealed partial class NoobRankRewardTip : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip_prefab;

    /// <param name="group">Id of the ranking's rewards in the design table.</param>
    public void Show(int group) => Show(TiersOf(group), isDaily: false);
}
