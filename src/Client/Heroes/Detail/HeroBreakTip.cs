using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>One of a hero's breakthroughs: to which levels it leads, and what he gains.</summary>
public sealed class HeroBreakTip : UIBase_Tips
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroUpgrade.Prefab.HeroBreakTip_prefab;

    public void Show(HeroData hero, int level)
    {
        var word = GameStringMgr.GetInstance().GetLv();
        var next = SchemeMgr.singleton.GetBreakLvInfoMgr().GetNextBreakLv(hero.HeroId, level);
        Controls.Get<Label>("Text_Value_Old").Text = $"{word}{level}";
        Controls.Get<Label>("Text_Value").Text = $"{word}{(next > 0 ? next : PlayerSys.GetInstance().GetHeroLimitLevel())}";
        BreakGains.Show(Controls, hero, level);
    }
}
