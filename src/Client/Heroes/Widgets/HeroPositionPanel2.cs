namespace Vantor.UI.Hero;

/// <summary>The tip that explains a hero's race and roles, for the event that lends this hero to the player.</summary>
public sealed class HeroPositionPanel2 : HeroPositionPanel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.LimitHero.Prefab.HeroPositionPanel_prefab;
}
