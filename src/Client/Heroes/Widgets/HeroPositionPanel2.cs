namespace Vantor.UI.Hero;

/// <summary>The same beside a guest hero of the events.</summary>
public sealed class HeroPositionPanel2 : HeroPositionPanel
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Activity.LimitActivity.LimitHero.Prefab.HeroPositionPanel_prefab;
}
