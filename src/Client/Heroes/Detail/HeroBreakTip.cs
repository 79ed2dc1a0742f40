using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>One of a hero's breakthroughs: to which levels it leads, and what he gains.</summary>
public sealed class HeroBreakTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroBreakTip_prefab;

    /// <param name="hero">As he is before it.</param>
    public void Show(HeroData hero, int BreakLv) => BreakGains.Show(Controls, hero, BreakLv);
}
