namespace Vantor.UI.Activity;

/// <summary>The panel with the daily rewards for all ranks of the newcomer ranking.</summary>
public sealed class NoobRankRewardTip2 : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip2_prefab;

    /// <param name="group">Id of the ranking's rewards in the design table.</param>
    /// <param name="rank">The player's own rank, from 1. The list is scrolled to the reward for this rank.</param>
    public void Show(int group, int rank)
    {
        var tiers = TiersOf(group);
        var ownTier = tiers.FindIndex(tier => tier.StartId < rank && rank <= tier.StopId); // the tier begins after StartId
        var row = ownTier < 0 ? tiers.Count : ownTier; // if this rank has no reward, the list is scrolled to its end
        var list = Show(tiers, isDaily: true);
        var fromTop = row / MathF.Max(1, tiers.Count - 1);
        list.GetComponentInParent<ScrollView>()!.NormalizedPosition = new Vector2(0, 1 - fromTop);
    }
}
