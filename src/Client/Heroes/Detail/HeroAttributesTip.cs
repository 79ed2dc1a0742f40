using Vantor.Sys.Hero.Data;
using Vantor.UI.Hero;

namespace Vantor.UI.Role;

/// <summary>The tip with all values of a hero.</summary>
public sealed class HeroAttributesTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroShow.Prefab.HeroAttributesPanel_prefab;

    public override void OnCreate() => UITools.GetInstance().FixSafeArea(SkinObject);

    public void ShowHeroInfo(HeroData hero) => HeroAttributeShow.ShowHeroAttribute(Controls, new HeroAttribute(hero));
}
