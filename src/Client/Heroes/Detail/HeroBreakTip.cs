using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>The tip about one of a hero's breakthroughs: the levels that it opens, and what the hero gains.</summary>
public sealed class HeroBreakTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroBreakTip_prefab;

    /// <param name="hero">The hero before the breakthrough.</param>
    /// <param name="BreakLv">Level at which the breakthrough takes place.</param>
    public void Show(HeroData hero, int BreakLv) => BreakGains.Show(Controls, hero, BreakLv);
}
