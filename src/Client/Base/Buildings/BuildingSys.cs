using Vantor.Sys.Building.Data;

namespace Vantor.Sys.Building;

/// <summary>
/// The player's island as last sent by the server. In methods that look up a building by its kind, 1 means the core, whatever it looks like.
/// </summary>
public sealed partial class BuildingSys : Sys_Singleton<BuildingSys>, ISubSys
{
    // Kinds of buildings.
    private const int _center = 1;
    private const int _barracks = 6;

    private readonly List<BuildingData> BuildingDataList = [];

    /// <summary>
    /// The ids of the buildings that can't be removed, by kind; 1 for the core. A building that the layout in use lacks keeps its id for the next layout.
    /// </summary>
    private readonly Dictionary<int, int> FixedBuildingList = [];

    private static BuildingInfoMgr _BuildingInfoMgr => SchemeMgr.singleton.GetBuildingInfoMgr();

    public BuildingSys() => SysTimerStatic.GetInstance().AddOneSecondTimer(OnOneSecondTimer);

    /// <summary>
    /// Clears the buildings, the marks of newly unlocked kinds (<see cref="IsNewBuilding2"/>) and the pending requests. Everything else stays until the next
    /// login.
    /// </summary>
    public void Clear()
    {
        BuildingDataList.Clear();
        FixedBuildingList.Clear();
        NewBuildingList.Clear();
        _secondsLeftWhenCancelled.Clear();
        _pendingMoves.Clear();
    }

    /// <summary>Returns the system's own list, not a copy. It is only sorted at the login and after upgrades: by kind, then by level, highest first.</summary>
    public List<BuildingData> GetCityBuildingInfoList() => BuildingDataList;

    /// <summary>Returns the building with this <see cref="BuildingData.IndexId"/>, or null.</summary>
    public BuildingData? GetBuildingData(int IndexId) => BuildingDataList.Find(building => building.IndexId == IndexId);

    /// <summary>Returns the building of this kind and level with the highest id, or null.</summary>
    /// <param name="Level">Less than 0 for any level.</param>
    public BuildingData? GetBuildingData(int BuildingId, int Level) =>
        OfKind(BuildingId).Where(building => Level < 0 || building.Level == Level).MaxBy(building => building.IndexId);

    /// <summary>Returns the building of this kind with the highest level, or null.</summary>
    public BuildingData? GetBuildingData_MaxLevel(int BuildingId) => OfKind(BuildingId).MaxBy(building => building.Level);

    /// <summary>Returns the id of the building of this kind with the highest level; -1 if there is none.</summary>
    public int GetMaxLvBuildingIndexId(int BuildingId) => GetBuildingData_MaxLevel(BuildingId)?.IndexId ?? -1;

    /// <summary>The level of the core, from 0.</summary>
    internal int CoreLevel => GetBuildingLevel(_center);

    /// <summary>Returns the island's core; null until the server has sent the island.</summary>
    public BuildingData? GetCenterBuildingData() => BuildingDataList.Find(building => building.IsCenter);

    /// <summary>Returns the kind itself, but for 1 (the core) the kind of the core's current look. Each look of the core is a separate kind.</summary>
    public int CheckCenterBuildingId(int BuildingId) => BuildingId == _center ? GetCenterBuildingData()?.BuildingId ?? _center : BuildingId;

    /// <summary>
    /// Returns the highest level of the player's buildings of this kind, from 0. If there are none, returns the level that a new one would have; -1 while
    /// the kind is locked.
    /// </summary>
    public int GetBuildingLevel(int BuildingId) =>
        OfKind(BuildingId).FirstOrDefault()?.Level ?? GetBuildingCardLevel(CheckCenterBuildingId(BuildingId)); // the highest level is first in the list

    /// <summary>Whether the player has no building of this kind yet.</summary>
    public bool IsNewBuilding(int buildingId) => !OfKind(buildingId).Any();

    /// <summary>Returns the id of the barracks; -1 if the player has none.</summary>
    public int GetBarrackIndex() => BuildingDataList.Find(building => building.BuildingId == _barracks)?.IndexId ?? -1;

    /// <summary>Returns the id of the building of this kind, if it can't be removed; 0 otherwise.</summary>
    public int GetFixedBuildingIndexId(int BuildingId) => FixedBuildingList.GetValueOrDefault(KindWithoutLook(BuildingId));

    public void CityBuildingListSort() => BuildingDataList.Sort(static (a, b) => (a.BuildingId, b.Level).CompareTo((b.BuildingId, a.Level)));

    /// <summary>Removes a building from the list. Returns its kind, or 0 if it wasn't in the list.</summary>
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

    /// <summary>Returns the buildings of this kind; for 1, the core in any of its looks.</summary>
    private IEnumerable<BuildingData> OfKind(int buildingId)
    {
        var kind = CheckCenterBuildingId(buildingId);
        return BuildingDataList.Where(building => building.BuildingId == kind);
    }

    private static int KindWithoutLook(int buildingId) => Construction.KindWithoutLook(_BuildingInfoMgr.aBuildingInfoList, buildingId);
}
