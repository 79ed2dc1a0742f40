using GuildMsg;

namespace Vantor.UI.Guild.Territory;

/// <summary>The guild's buildings that the shown layout lacks. The chosen one gets a place there, and the list closes.</summary>
public sealed class LayoutEditListPanel : UIBase_Panel
{
    internal const int NoRoom = 683075;

    private InfiniteScrollView2 buildingLayoutEditSV = null!;
    private SceneObject layoutEditItem_Pfb = null!;
    private List<BUILD_INFO> buildInfoList = [];

    public delegate void OnLayoutEditListPanelCloseDel(BUILD_INFO building);

    /// <summary>A building has got its place.</summary>
    public event OnLayoutEditListPanelCloseDel? OnLayoutEditListPanelCloseEvent;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.LayoutEditListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close", "BtnBg");
        layoutEditItem_Pfb = ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.LayoutEditListPanel_BuildingItem_prefab.LoadTemplate();
        buildingLayoutEditSV = Controls.Get<InfiniteScrollView2>("Content");
        buildingLayoutEditSV._OnItemShow += (row, index) =>
        {
            if (!row.TryGetComponent<LayoutEditListPanel_BuildingItem>(out var item))
            {
                item = row.AddComponent<LayoutEditListPanel_BuildingItem>();
                item.OnLayoutEditListItemClickEvent += Place;
            }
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
            Toast(NoRoom);
        }
        Close(Immediately: true);
    }
}
