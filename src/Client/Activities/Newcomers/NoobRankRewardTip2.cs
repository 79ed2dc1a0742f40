namespace Vantor.UI.Activity;

/// <summary>What every place brings every day.</summary>
public sealed class NoobRankRewardTip2 : NoobRankTip
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.NoobRank.Prefab.NoobRankRewardTip2_prefab;

    /// <param name="place">The player's own, from 1: the list begins with what it brings.</param>
    public void Show(int group, int place)
    {
        var tiers = TiersOf(group);
        var own = tiers.FindIndex(tier => tier.StartId < place && place <= tier.StopId);
        Show(tiers, isDaily: true).GetComponentInParent<ScrollView>()!.NormalizedPosition = new Vector2(0, 1 - ((own < 0 ? tiers.Count : own) / MathF.Max(1, tiers.Count - 1)));
    }
}
