namespace Vantor.UI.Hero;

/// <summary>The tip that explains a hero's race and roles, in the look of the page with an event's guest hero.</summary>
public sealed class HeroPositionPanel2 : HeroPositionPanel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.LimitHero.Prefab.HeroPositionPanel_prefab;
}
