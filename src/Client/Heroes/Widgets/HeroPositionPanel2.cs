namespace Vantor.UI.Hero;

/// <summary>The tip that explains a race and roles, as it looks beside a guest hero of an event.</summary>
public sealed class HeroPositionPanel2 : HeroPositionPanel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.LimitHero.Prefab.HeroPositionPanel_prefab;
}
