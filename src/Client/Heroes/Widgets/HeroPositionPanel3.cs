namespace Vantor.UI.Hero;

/// <summary>The same where a new hero introduces himself.</summary>
public sealed class HeroPositionPanel3 : HeroPositionPanel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroFirstShow.Prefab.HeroPositionPanel_prefab;
}
