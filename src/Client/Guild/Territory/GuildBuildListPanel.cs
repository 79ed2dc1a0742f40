using Assets.Scripts.Sys.Guild;

namespace Vantor.UI.Guild.Territory;

/// <summary>The panel with the buildings that the guild can build. It closes when the player chooses one.</summary>
public sealed class GuildBuildListPanel : UIBase_Panel
{
    private InfiniteScrollView2 buildingListSV = null!;
    private SceneObject buildingItem_Pfb = null!;
    private List<GuildBuildingBaseInfo> _CanBuildList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildListPanel_prefab;

    public override void OnCreate()
    {
        CloseWith("Btn_Close", "BtnBg");
        buildingItem_Pfb = ABResourcesFolder.GetInstance().UI.Guild.Building.Prefab.GuildBuildListPanel_BuildingItem_prefab.LoadTemplate();
        buildingListSV = Controls.Get<InfiniteScrollView2>("Content");
        buildingListSV._OnItemShow += (row, index) =>
        {
            var item = row.GetOrAddComponent<GuildBuildListPanel_BuildingItem>(added => added.OnGuildBuildingItemClickEvent += Build);
            item.InitItem(_CanBuildList[index]);
        };
    }

    /// <param name="kinds">This list is cleared when the panel is destroyed.</param>
    public void CreateBuildingList(List<GuildBuildingBaseInfo> kinds)
    {
        _CanBuildList = kinds;
        buildingListSV.Init(kinds.Count, buildingItem_Pfb);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _CanBuildList.Clear();
    }

    private void Build(int building)
    {
        const int alreadyBuildingText = 683071;
        Close(Immediately: true);
        if (GuildBuildingSys.GetInstance().GetUpgradeLen() > 0) // number of buildings that are being built or upgraded
        {
            Toast(alreadyBuildingText);
        }
        else if (!GuildBuildingSceneController.GetInstance().CreateBuilding(building))
        {
            Toast(LayoutEditListPanel.NoRoomText);
        }
    }
}
