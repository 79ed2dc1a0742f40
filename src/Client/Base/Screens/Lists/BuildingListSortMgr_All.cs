using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>The sorted list of all kinds of buildings that a player can have. Watchtowers and shrines are listed once, not in each of their forms.</summary>
public sealed class BuildingListSortMgr_All : BuildingListSortMgr
{
    /// <summary>The entries; null if they have to be created anew.</summary>
    private List<SortBuildingData>? BuildingDataList;

    public override void Refresh() => BuildingDataList = null;

    public override List<SortBuildingData> GetBuildingData()
    {
        BuildingDataList ??= SchemeMgr.singleton.GetBuildingInfoMgr().GetUsableBuildingList().ConvertAll(Describe);
        BuildingDataList.Sort(SortBuildingDataList);
        return BuildingDataList;
    }

    /// <summary>Returns the buildings of the selected race, which come first in the sorted list; all buildings if no race is selected.</summary>
    public List<SortBuildingData> GetBuildingsOfSelectedRace()
    {
        var all = GetBuildingData();
        return SortType.Race < 1 ? all : [.. all.TakeWhile(building => building.aInfo.Race == SortType.Race)];
    }

    /// <summary>Returns the entry for a kind of building. The core is listed with its current look.</summary>
    private static SortBuildingData Describe(BuildingBaseInfo kind)
    {
        var buildings = BuildingSys.GetInstance();
        return BuildingKind.Of(kind).IsCore && buildings.GetCenterBuildingData() is { } core
            ? new() { CardLevel = core.Level, aInfo = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(core.BuildingId) ?? kind }
            : new() { CardLevel = buildings.GetBuildingCardLevel(kind.Id), aInfo = kind };
    }
}
