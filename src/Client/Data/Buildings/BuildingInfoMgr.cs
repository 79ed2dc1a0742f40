using Vantor.Sys.Building;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of buildings: their levels, and what each level of the core allows.</summary>
public sealed partial class BuildingInfoMgr
{
    /// <summary>The InType of buildings in which heroes can be stationed.</summary>
    private const int _garrisonType = 100;
    /// <summary>The key of an island's size is the core's id + its level × this number.</summary>
    private const int _coreKeyFactor = 100_000;

    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public BuildingInfoList aBuildingInfoList = SchemeTable.CreateEmpty<BuildingInfoList>();

    private readonly List<BuildingBaseInfo> _SameChangeTypeList = [];
    private List<BuildingBaseInfo>? UsableBuildingList;

    public BuildingBaseInfo? GetBuildingBaseInfo(int Id) => aBuildingInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns a building at a level, or null if it has no such level. A negative level counts as 0.</summary>
    public BuildingInfo? GetBuildingInfo(int Id, int Level) =>
        GetBuildingBaseInfo(Id) is { } building && building.BuildingLevelInfoList.ElementAtOrDefault(Math.Max(Level, 0)) is { } level
            ? new BuildingInfo { aBuildingBaseInfo = building, aBuildingLevelInfo = level }
            : null;

    /// <summary>Returns the highest level of a kind of building. Levels count from 0.</summary>
    public int GetBuildingMaxLevel(int Id) => GetBuildingBaseInfo(Id) is { } building ? building.BuildingLevelInfoList.Count - 1 : 0;

    /// <summary>Whether this kind of building is the core.</summary>
    public bool IsCenterBuilding(int Id) => GetBuildingBaseInfo(Id) is { } building && Construction.IsCore(building);

    /// <summary>Whether heroes can be stationed in a building.</summary>
    public bool CheckCanGarrison(BuildingInfo info) => info.aBuildingBaseInfo.InType == _garrisonType;

    public Dictionary<int, BuildingBaseInfo> GetBuildingList() => aBuildingInfoList._List;

    /// <summary>Returns the kinds of buildings that players can own. If several kinds can be changed into each other, the list has only one of them.</summary>
    public List<BuildingBaseInfo> GetUsableBuildingList() =>
        UsableBuildingList ??= [.. aBuildingInfoList._List.Values.Where(building => building.UserBuild == 1)];

    /// <summary>Returns the buildings that can be changed into each other. The list is reused by the next call.</summary>
    public List<BuildingBaseInfo> GetBuildingListByChangeType(int ChangeType)
    {
        _SameChangeTypeList.Clear();
        _SameChangeTypeList.AddRange(aBuildingInfoList._List.Values.Where(building => building.ChangeType == ChangeType));
        return _SameChangeTypeList;
    }

    /// <summary>Returns the other buildings that an upgrade to this level requires, or null.</summary>
    public UpCondition? GetUpCondition(int BuildingId, int Level) => Construction.ConditionOf(aBuildingInfoList.UpConditionDic, BuildingId, Level);

    /// <summary>Returns the size of the island's usable square at this level of the core, or null.</summary>
    public CoreInfo? GetCoreInfo(int BuildingId, int Level) => aBuildingInfoList.CoreInfoList.GetValueOrDefault(BuildingId + (Level * _coreKeyFactor));

    /// <summary>Returns the side length of the area over which the camera can move at this level of the core, in cells.</summary>
    /// <param name="usableSquare">Side length of the usable square, which is returned if the table gives no other value.</param>
    public int GetCameraArea(int BuildingId, int Level, int usableSquare) =>
        GetBuildingInfo(BuildingId, Level)?.aBuildingLevelInfo.HomeSize is > 0 and var side ? side : usableSquare;

    /// <summary>Returns what this level of the core can store, and how many buildings it allows in all; or null.</summary>
    public CoreCrystalInfo? GetCoreCrystalInfo(int Level) => aBuildingInfoList.CoreCrystalInfoList.GetValueOrDefault(Level);

    /// <summary>Returns how many buildings of each kind this level of the core allows, or null.</summary>
    public BuildingInfo_E_List? GetCoreCrystalInfluence(int Level) => aBuildingInfoList.CoreCrystalInfluence.GetValueOrDefault(Level);

    /// <summary>Returns how many buildings of this kind can stand on the island at this level of the core.</summary>
    public int GetBuildingMaxNum(int BuildingId, int CoreLevel) => Construction.AllowedAt(aBuildingInfoList, BuildingId, CoreLevel);

    /// <summary>Returns the buildings into which a building can be changed, itself included; null if there are none.</summary>
    /// <param name="Level">Level of the building; -1 for the highest level at which the building can be changed.</param>
    public ChangeIdList? GetBuildingChangeIdList(int BuildingId, int Level = -1)
    {
        var levels = ChangesOf(BuildingId);
        return Level == -1 ? levels.LastOrDefault(level => level.Key >= 1).Value : levels.GetValueOrDefault(Level);
    }

    /// <summary>Returns the first level at which a building can be changed into the building <paramref name="ChangeId"/>, or 0.</summary>
    public int GetChangeLevel(int BuildingId, int ChangeId) =>
        ChangesOf(BuildingId).FirstOrDefault(level => level.Value.BuildingIdList.Contains(ChangeId)).Key;

    /// <summary>Returns the first level at which a building has this skill, or 0.</summary>
    public int GetBuildingLevelBySkill(int BuildingId, int SkillId) =>
        GetBuildingBaseInfo(BuildingId)?.BuildingLevelInfoList.Find(level => level.Skill == SkillId)?.LevelId ?? 0;

    private Dictionary<int, ChangeIdList> ChangesOf(int buildingId) => aBuildingInfoList.ChangeInfo.GetValueOrDefault(buildingId)?._List ?? [];
}
