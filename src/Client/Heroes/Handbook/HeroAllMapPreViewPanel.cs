using Vantor.Sys.Hero;

namespace Vantor.UI.Role;

/// <summary>The panel with all levels of the handbook. The current level is marked.</summary>
public sealed class HeroAllMapPreViewPanel : UIBase_Info
{
    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.HeroAllMapPreViewPanel_prefab;

    public override bool NeedShowPanelBase() => true; // dims everything behind the panel

    public override void OnCreate()
    {
        CloseWith("Btn_Close");
        var rows = Controls.Get<InfiniteScrollView3>("Content");
        var currentRow = HeroMapSys.GetInstance().Level - 1; // -1 before the first level: no row is marked
        Log.Info($"SelectedId:{currentRow}");
        rows._OnItemShow += static (cell, index) => cell.GetOrAddComponent<MapInfoView>().Show(index + 1);
        rows._OnGetItem += static (cell, _) => cell.GetComponent<MapInfoView>(); // the list tells this component whether its row is selected
        rows.SetSelectedItem(currentRow);
        var template = ABResourcesFolder.GetInstance().UI.Role.HeroMap.Prefab.Base.MapInfoView_prefab.LoadTemplate();
        rows.Init(SchemeMgr.singleton.GetHeroMapMgr().GetAllHeroMapInfoList()._AllMapList.Count, template);
        rows.SetContentPosByItemId(Math.Max(currentRow, 0));
    }
}
