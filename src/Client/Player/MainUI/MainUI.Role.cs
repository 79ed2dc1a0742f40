using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.UI.Main.BuildingTips;
using Vantor.UI.Role;

namespace Vantor.UI.Main;

/// <summary>Heroes: the way to them, whether something can be done for one, and who has no home.</summary>
public sealed partial class MainUI
{
    /// <summary>Something can be done for a hero.</summary>
    public static bool HERO_FLAG => ItemSys.GetInstance().CheckHeroActivationStatus() || HeroSys.GetInstance().CanUpgrade()
        || HeroMapSys.GetInstance().CanUpgrade() || HeroSyncSys.GetInstance().CheckCanUnlock();

    private void RegisterSysMsg_Role()
    {
        this.HearResult(SysMessageTypes.SMT_OpenGarrisonPanel, On_SMT_OpenGarrisonPanel);
        this.Hear(SysMessageTypes.SMT_Hero_Refresh, ShowHeroGarrisionTip);
        this.Hear(SysMessageTypes.SMT_Hero_Bind, ShowHeroGarrisionTip);
        this.Hear(SysMessageTypes.SMT_Hero_UnBind, ShowHeroGarrisionTip);
    }

    /// <param name="Result">The building where a hero is to live.</param>
    private static void On_SMT_OpenGarrisonPanel(int Result) => UIMgr.instance.OpenPanel<GarrisonPanel>().BindHero(Result);

    /// <param name="Guide">Points to the handbook.</param>
    private void ShowHeroList(bool Guide)
    {
        HideBars();
        _seen.Add(FunctionOpenType.英雄);
        var heroes = UIMgr.instance.OpenPanel<RoleListViewPanel>();
        heroes.ShowHeroList();
        if (Guide)
        {
            heroes.ShowGuide();
        }
    }

    /// <summary>Heroes without a home are offered the camps where nobody lives.</summary>
    private void ShowHeroGarrisionTip()
    {
        var heroes = HeroSys.GetInstance();
        var isSomebodyHomeless = heroes.HasUnBindHero();
        foreach (var building in Buildings.GetCityBuildingInfoList())
        {
            if (building.BuildingId != Construction.HeroCamp)
            {
                continue;
            }
            if (isSomebodyHomeless && heroes.GetHeroDataByBaseId(building.IndexId) == null)
            {
                _BuildingTipMgr.ShowTip(building, TipType.HeroGarrision);
                continue;
            }
            _BuildingTipMgr.CloseTip(building.IndexId, TipType.HeroGarrision);
        }
    }
}
