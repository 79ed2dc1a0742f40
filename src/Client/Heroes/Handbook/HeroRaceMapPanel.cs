using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel with the total bonuses from the handbook's pages about the heroes of one race.</summary>
public sealed class HeroRaceMapPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroRaceMapPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate() => CloseWith("Btn_Close");

    public void Show(int race)
    {
        Controls.Get<Label>("Text_Panel_Title").Text = HeroMapPanel.NameOf(race);
        var bonusCount = HandbookBonuses.Show(Controls, HeroMapSys.GetInstance().GetRaceMap(race));
        Controls.Get("Text_Tip").SetActive(bonusCount == 0);
    }
}
