using Vantor.Sys.Building;
using Vantor.Sys.Hero;
using Vantor.Sys.Item;
using Vantor.UI.Main.BuildingTips;
using Vantor.UI.Role;

namespace Vantor.UI.Main;

/// <content>The part of the main screen for heroes: their panel, the arrow on its button, and the tips for heroes that guard no building.</content>
public sealed partial class MainUI
{
    /// <summary>Whether a hero can be improved, and the player hasn't looked at the heroes since the last change.</summary>
    public static bool HERO_FLAG => CanImproveHeroes && !_seenFeatures.Contains(Feature.Heroes);

    /// <summary>Whether the player can get a new hero or star, improve the handbook of heroes, or unlock a slot of the resonance crystal.</summary>
    private static bool CanImproveHeroes => ItemSys.GetInstance().CheckHeroActivationStatus() || HeroSys.GetInstance().CanUpgrade()
        || HeroMapSys.GetInstance().CanUpgrade() || HeroSyncSys.GetInstance().CheckCanUnlock();

    private void RegisterSysMsg_Role()
    {
        this.HearResult(SysMessageTypes.SMT_OpenGarrisonPanel, On_SMT_OpenGarrisonPanel);
        this.Hear(SysMessageTypes.SMT_Hero_Refresh, ShowHeroGarrisionTip);
        this.Hear(SysMessageTypes.SMT_Hero_Bind, ShowHeroGarrisionTip);
        this.Hear(SysMessageTypes.SMT_Hero_UnBind, ShowHeroGarrisionTip);
        this.Hear<string>(SysMessageTypes.SMT_Guide_OpenPanel, On_SMT_Guide_OpenPanel);
    }

    /// <param name="Result">Id of the building for which the player chooses a guard.</param>
    private static void On_SMT_OpenGarrisonPanel(int Result) => UIMgr.instance.OpenPanel<GarrisonPanel>().BindHero(Result);

    /// <summary>When the player opens the handbook, shows the arrow again if a hero can still be improved.</summary>
    private static void On_SMT_Guide_OpenPanel(int layer, string panel)
    {
        if (panel == typeof(HeroMapPanel).FullName)
        {
            _seenFeatures.Remove(Feature.Heroes);
        }
    }

    /// <param name="Guide">Whether to point at the handbook.</param>
    private void ShowHeroList(bool Guide)
    {
        HideButtonBars();
        _seenFeatures.Add(Feature.Heroes); // hides the arrow which says that a hero can be improved
        var heroes = UIMgr.instance.OpenPanel<RoleListViewPanel>();
        heroes.ShowHeroList();
        if (Guide)
        {
            heroes.ShowGuide();
        }
    }

    /// <summary>Shows a tip over each empty hero camp while there are heroes who guard no building.</summary>
    private void ShowHeroGarrisionTip()
    {
        var heroes = HeroSys.GetInstance();
        var hasUnassignedHero = heroes.HasUnBindHero();
        foreach (var building in Buildings.GetCityBuildingInfoList())
        {
            if (building.BuildingId != Construction.HeroCamp)
            {
                continue;
            }
            if (hasUnassignedHero && heroes.GetHeroDataByBaseId(building.IndexId) == null)
            {
                _BuildingTipMgr.ShowTip(building, TipType.HeroGarrision);
                continue;
            }
            _BuildingTipMgr.CloseTip(building.IndexId, TipType.HeroGarrision);
        }
    }
}
