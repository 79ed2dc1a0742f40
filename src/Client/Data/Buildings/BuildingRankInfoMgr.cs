namespace Vantor.Data.Scheme.Mgr;

/// <summary>The stars of buildings, and the skills that they bring.</summary>
public sealed partial class BuildingRankInfoMgr
{
    public AllBuildingRankInfoList _AllRankInfoList = SchemeTable.Read<AllBuildingRankInfoList>();

    public Dictionary<int, BuildingRankInfo>? GetRankInfoListById(int BuildingId) => _AllRankInfoList._List.GetValueOrDefault(BuildingId)?._List;

    public BuildingRankInfo? GetRankInfoListByIds(int BuildingId, int Star) => GetRankInfoListById(BuildingId)?.GetValueOrDefault(Star);

    /// <summary>-1 if there is no such star.</summary>
    public int GetRankInfoSkillId(int BuildingId, int Star) => GetRankInfoListByIds(BuildingId, Star)?.Skill ?? -1;
}
