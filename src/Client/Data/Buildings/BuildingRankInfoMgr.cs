namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the stars of buildings, and of the skills that come with them.</summary>
public sealed partial class BuildingRankInfoMgr
{
    public AllBuildingRankInfoList _AllRankInfoList = SchemeTable.Read<AllBuildingRankInfoList>();

    public Dictionary<int, BuildingRankInfo>? GetRankInfoListById(int BuildingId) => _AllRankInfoList._List.GetValueOrDefault(BuildingId)?._List;

    /// <summary>Returns a single record: the skill of a building with this number of stars. Null if the building can't have so many.</summary>
    public BuildingRankInfo? GetRankInfoListByIds(int BuildingId, int Star) => GetRankInfoListById(BuildingId)?.GetValueOrDefault(Star);

    /// <summary>Returns the skill of a building with this number of stars; -1 if the building can't have so many.</summary>
    public int GetRankInfoSkillId(int BuildingId, int Star) => GetRankInfoListByIds(BuildingId, Star)?.Skill ?? -1;
}
