namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingInfoMgr
{
    private const int _centerBuilding = 1;

    private Dictionary<int, List<int>>? BuildingTypeList;

    /// <summary>A building has the same number at every level.</summary>
    public int GetBaseBuildingId(int Id, int Level) => Id;

    public bool CheckIsCenterBuilding(BuildingInfo info) => info.aBuildingBaseInfo.Id == _centerBuilding;

    public List<int>? GetBuildingListByType(int BuildingType) => InitBuildingTypeList().GetValueOrDefault(BuildingType);

    public int GetBuildingTypeCount() => InitBuildingTypeList().Count;

    /// <summary>What barracks of this level train.</summary>
    public SoliderInfoList? GetSoliderIdList(int Level) => aBuildingInfoList.SoliderIdList.GetValueOrDefault(Level);

    private Dictionary<int, List<int>> InitBuildingTypeList() => BuildingTypeList ??= aBuildingInfoList._List
        .GroupBy(building => building.Value.BuildingType, building => building.Key)
        .ToDictionary(type => type.Key, type => type.ToList());
}
