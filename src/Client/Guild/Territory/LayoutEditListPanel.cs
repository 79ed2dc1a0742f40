using GuildMsg;

namespace Vantor.UI.Guild.Territory;

/// <summary>The list of the buildings that aren't in the shown layout yet. A click on a building places it.</summary>
public sealed class LayoutEditListPanel : UIBase_Panel
{
    internal const int NoRoomText = 683075;

    private InfiniteScrollView2 buildingLayoutEditSV = null!;
    private SceneObject layoutEditItem_Pfb = null!;
    private List<BUILD_INFO> buildInfoList = [];

    public delegate void OnLayoutEditListPanelCloseDel(BUILD_INFO building);

    /// <summary>Raised when the chosen building has been placed; the argument is the building.</summary>
    public event OnLayoutEditListPanelCloseDel? OnLayoutEditListPanelCloseEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.LayoutEditListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close", "BtnBg");
        layoutEditItem_Pfb = ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.LayoutEditListPanel_BuildingItem_prefab.LoadTemplate();
        buildingLayoutEditSV = Controls.Get<InfiniteScrollView2>("Content");
        buildingLayoutEditSV._OnItemShow += (row, index) =>
        {
            var item = row.GetOrAddComponent<LayoutEditListPanel_BuildingItem>(added => added.OnLayoutEditListItemClickEvent += Place);
            item.InitItem(buildInfoList[index]);
        };
    }

    public void CreateBuildingList(List<BUILD_INFO> buildings)
    {
        buildInfoList = buildings;
        buildingLayoutEditSV.Init(buildings.Count, layoutEditItem_Pfb);
    }

    private void Place(BUILD_INFO building)
    {
        if (GuildBuildingSceneController.GetInstance().AddBuilindg(building))
        {
            OnLayoutEditListPanelCloseEvent?.Invoke(building);
        }
        else
        {
            Toast(NoRoomText);
        }
        Close(Immediately: true);
    }
}
