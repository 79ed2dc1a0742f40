namespace Vantor.UI.Hero;

/// <summary>The tip that explains a hero's race and roles, for the screen that presents a new hero.</summary>
public sealed class HeroPositionPanel3 : HeroPositionPanel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroFirstShow.Prefab.HeroPositionPanel_prefab;
}
