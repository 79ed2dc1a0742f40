namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BuildingInfoMgr
{
    private const int _coreBuildingId = 1;

    private Dictionary<int, List<int>>? BuildingTypeList;

    /// <summary>Returns the given id, because a building has the same id at every level.</summary>
    public int GetBaseBuildingId(int Id, int Level) => Id;

    /// <summary>Whether the building is the core with which players begin. <see cref="IsCenterBuilding"/> is also true for other cores.</summary>
    public bool CheckIsCenterBuilding(BuildingInfo info) => info.aBuildingBaseInfo.Id == _coreBuildingId;

    public List<int>? GetBuildingListByType(int BuildingType) => InitBuildingTypeList().GetValueOrDefault(BuildingType);

    public int GetBuildingTypeCount() => InitBuildingTypeList().Count;

    /// <summary>Returns the soldiers that barracks of this level can train, or null.</summary>
    public SoliderInfoList? GetSoliderIdList(int Level) => aBuildingInfoList.SoliderIdList.GetValueOrDefault(Level);

    private Dictionary<int, List<int>> InitBuildingTypeList() => BuildingTypeList ??= aBuildingInfoList._List
        .GroupBy(building => building.Value.BuildingType, building => building.Key)
        .ToDictionary(type => type.Key, type => type.ToList());

    /// <summary>Returns the first barracks level in the table that trains this soldier at <paramref name="SoliderLevel"/> or higher, or -1.</summary>
    public int GetSoliderUnlockLevel(int SoliderId, int SoliderLevel)
    {
        foreach (var (level, soldiers) in aBuildingInfoList.SoliderIdList)
        {
            if (soldiers._List.Exists(soldier => soldier.SoliderId == SoliderId && soldier.SoliderLv >= SoliderLevel))
            {
                return level;
            }
        }
        return -1;
    }
}
