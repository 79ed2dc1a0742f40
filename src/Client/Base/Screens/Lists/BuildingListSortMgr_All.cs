using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>All kinds of buildings that a player can have.</summary>
public sealed class BuildingListSortMgr_All : BuildingListSortMgr
{
    private const int _core = 1;

    private List<SortBuildingData>? BuildingDataList;

    public override void Refresh() => BuildingDataList = null;

    public override List<SortBuildingData> GetBuildingData()
    {
        BuildingDataList ??= SchemeMgr.singleton.GetBuildingInfoMgr().GetUsableBuildingList().ConvertAll(Describe);
        BuildingDataList.Sort(SortBuildingDataList);
        return BuildingDataList;
    }

    /// <summary>Those of the chosen race, or all; sorted, they stand at the beginning.</summary>
    public List<SortBuildingData> GetChosenRace()
    {
        var all = GetBuildingData();
        return SortType.Race < 1 ? all : [.. all.TakeWhile(building => building.aInfo.Race == SortType.Race)];
    }

    /// <summary>The core is listed in the form that it has taken.</summary>
    private static SortBuildingData Describe(BuildingBaseInfo kind)
    {
        var buildings = BuildingSys.GetInstance();
        return kind.ChangeType == _core && buildings.GetCenterBuildingData() is { } core
            ? new() { CardLevel = core.Level, aInfo = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(core.BuildingId) ?? kind }
            : new() { CardLevel = buildings.GetBuildingCardLevel(kind.Id), aInfo = kind };
    }
}
