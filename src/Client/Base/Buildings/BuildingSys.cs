using Vantor.Sys.Building.Data;

namespace Vantor.Sys.Building;

/// <summary>
/// The player's base as the server knows it: the buildings that stand, what is being built, and the kinds that are unlocked.
/// Wherever it is asked by kind, 1 is the centre, whatever the centre has been changed into.
/// </summary>
public sealed partial class BuildingSys : Sys_Singleton<BuildingSys>, ISubSys
{
    private const int _center = 1;
    private const int _barracks = 6;

    private readonly List<BuildingData> BuildingDataList = [];

    /// <summary>The buildings that can't be removed.</summary>
    private IEnumerable<BuildingData> FixedBuildingList =>
        BuildingDataList.Where(static building => _BuildingInfoMgr.GetBuildingBaseInfo(building.BuildingId)?.WhetherRemove == 0);

    private static BuildingInfoMgr _BuildingInfoMgr => SchemeMgr.singleton.GetBuildingInfoMgr();

    public BuildingSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnOneSecondTimer);

    /// <summary>All else stays until the next login tells it anew.</summary>
    public void Clear()
    {
        BuildingDataList.Clear();
        NewBuildingList.Clear();
        _cancelled.Clear();
        _moves.Clear();
    }

    /// <summary>The list itself, by kind, the highest level first.</summary>
    public List<BuildingData> GetCityBuildingInfoList() => BuildingDataList;

    public BuildingData? GetBuildingData(int IndexId) => BuildingDataList.Find(building => building.IndexId == IndexId);

    /// <summary>The newest of this kind and level.</summary>
    /// <param name="Level">Or less than 0 for any.</param>
    public BuildingData? GetBuildingData(int BuildingId, int Level) =>
        OfKind(BuildingId).Where(building => Level < 0 || building.Level == Level).MaxBy(building => building.IndexId);

    public BuildingData? GetBuildingData_MaxLevel(int BuildingId) => OfKind(BuildingId).MaxBy(building => building.Level);

    /// <summary>-1 when there is none of this kind.</summary>
    public int GetMaxLvBuildingIndexId(int BuildingId) => GetBuildingData_MaxLevel(BuildingId)?.IndexId ?? -1;

    public BuildingData? GetCenterBuildingData() => BuildingDataList.Find(building => building.IsCenter);

    public int CheckCenterBuildingId(int BuildingId) => BuildingId == _center ? GetCenterBuildingData()?.BuildingId ?? _center : BuildingId;

    /// <summary>From 0. The level of the kind's card when none stands, and -1 when there is no card either.</summary>
    public int GetBuildingLevel(int BuildingId) =>
        OfKind(BuildingId).FirstOrDefault()?.Level ?? GetBuildingCardLevel(CheckCenterBuildingId(BuildingId));

    public bool IsNewBuilding(int buildingId) => !OfKind(buildingId).Any();

    public int GetBarrackIndex() => BuildingDataList.Find(building => building.BuildingId == _barracks)?.IndexId ?? -1;

    /// <summary>The id of a building that can't be removed; 0 when there is none of this kind, or it can.</summary>
    public int GetFixedBuildingIndexId(int BuildingId) =>
        FixedBuildingList.FirstOrDefault(building => RoleOf(building.BuildingId) == RoleOf(BuildingId))?.IndexId ?? 0;

    public void CityBuildingListSort() => BuildingDataList.Sort(static (a, b) => (a.BuildingId, b.Level).CompareTo((b.BuildingId, a.Level)));

    /// <summary>Takes a building off the list. Its kind, or 0 when there was none.</summary>
    public int DeleteBuildingData(int IndexId)
    {
        if (GetBuildingData(IndexId) is not { } building)
        {
            return 0;
        }
        building.EndTime = 0;
        BuildingDataList.Remove(building);
        return building.BuildingId;
    }

    private IEnumerable<BuildingData> OfKind(int buildingId)
    {
        var kind = CheckCenterBuildingId(buildingId);
        return BuildingDataList.Where(building => building.BuildingId == kind);
    }

    /// <summary>The centre has several looks, each a kind of its own.</summary>
    private int RoleOf(int buildingId) => _BuildingInfoMgr.IsCenterBuilding(buildingId) ? _center : buildingId;
}
