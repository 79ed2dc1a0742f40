namespace Vantor.UI.Activity;

/// <summary>The panel with the daily rewards for all ranks.</summary>
public sealed class NoobRankRewardTip2 : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip2_prefab;

    /// <param name="place">The player's own rank, from 1. The list is scrolled to its reward.</param>
    public void Show(int group, int place)
    {
        var tiers = TiersOf(group);
        var own = tiers.FindIndex(tier => tier.StartId < place && place <= tier.StopId);
        Show(tiers, isDaily: true).GetComponentInParent<ScrollView>()!.NormalizedPosition = new Vector2(0, 1 - ((own < 0 ? tiers.Count : own) / MathF.Max(1, tiers.Count - 1)));
    }
}
