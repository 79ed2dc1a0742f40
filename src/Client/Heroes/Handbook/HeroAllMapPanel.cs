using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>What the next level of the handbook will bring.</summary>
public sealed class HeroAllMapPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroAllMapPanel_prefab;

    public override bool NeedShowPanelBase() => true;

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        Controls.OnClick("Button_Into", static () => UIMgr.instance.OpenPanel<HeroAllMapPreViewPanel>());
        var level = HeroMapSys.GetInstance().Level + 1;
        Controls.Get("MapInfoView").GetOrAddComponent<MapInfoView>().Show(level);
        BookGains.ShowGift(Controls.Get<Label>("Text_Gift"), SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfo(level) ?? new());
    }
}
