using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>
/// A list of the cores and of the buildings that produce gold, with their prices. Those that need a higher core level come last.
/// <see cref="BuildingLayListPanel"/> has all buildings.
/// </summary>
public sealed class BuildingListPanel : UIBase_Panel
{
    /// <summary>The kinds of buildings in the list, in its order.</summary>
    private List<int> allBuildingIdList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingListPanel_prefab;

    public override void OnCreate()
    {
        SkinObject.GetComponent<Button>()!.Clicked.Add(() => Close());
        allBuildingIdList = GetBuildings();
        var content = Controls.Get<InfiniteScrollView2>("Content");
        content._OnItemShow += OnContentItemShow;
        content.Init(allBuildingIdList.Count, ABResourcesFolder.GetInstance().UI.Build.prefab.BuildingItem_prefab.LoadTemplate());
    }

    /// <summary>Returns the kinds of buildings in the order of the list.</summary>
    private static List<int> GetBuildings()
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        var buildings = BuildingSys.GetInstance();
        var placeable = new[] { 1, 2 }.SelectMany(type => table.GetBuildingListByType(type) ?? [])
            .Where(id => table.GetBuildingBaseInfo(id)?.WhetherBuild == 1).Order().ToList();
        var now = placeable.Where(id => buildings.GetCanBuildingNum(id) >= 1);
        var later = placeable.Where(id => buildings.GetCanBuildingNum(id) < 1)
            .Select(static id => new CanBuildingInfo(id, BuildingAllowance.GetCoreLevelForOneMore(id)))
            .OrderBy(static entry => entry.Lv == 0 ? int.MaxValue : entry.Lv); // 0: no core level allows another building of this kind
        return [.. now, .. later.Select(static entry => entry.Id)];
    }

    /// <summary>Fills a cell that the list is about to show.</summary>
    private void OnContentItemShow(SceneObject cell, int index)
    {
        var item = cell.GetOrAddComponent<BuildingItem>(added => added.ItemClickEvent += () => Close());
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(allBuildingIdList[index], Level: 0) is { } info)
        {
            item.InitItem(index, info);
        }
    }
}
