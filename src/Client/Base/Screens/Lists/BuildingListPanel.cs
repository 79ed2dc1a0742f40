using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>The list of buildings that the player could build, with prices: first those that the core allows now, then the later ones.</summary>
public sealed class BuildingListPanel : UIBase_Panel
{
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

    private static List<int> GetBuildings()
    {
        var table = SchemeMgr.singleton.GetBuildingInfoMgr();
        var buildings = BuildingSys.GetInstance();
        var all = (buildings.GetUnlockBuildings()?.Keys ?? Enumerable.Empty<int>()).Order()
            .Where(id => table.GetBuildingBaseInfo(id)?.WhetherBuild == 1).ToLookup(id => buildings.GetCanBuildingNum(id) >= 1);
        var later = all[false].Select(static id => new CanBuildingInfo(id, BuildingItem.GetLevelForNext(id))).OrderBy(static entry => entry.Lv == 0 ? int.MaxValue : entry.Lv);
        return [.. all[true], .. later.Select(static entry => entry.Id)];
    }

    private void OnContentItemShow(SceneObject cell, int index)
    {
        if (!cell.TryGetComponent<BuildingItem>(out var item))
        {
            item = cell.AddComponent<BuildingItem>();
            item.ItemClickEvent += () => Close();
        }
        if (SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingInfo(allBuildingIdList[index], 0) is { } info)
        {
            item.InitItem(index, info);
        }
    }
}
