namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BuildingRankInfoMgr
{
    /// <summary>Returns the skills that buildings gain with their stars (ranks), by building id.</summary>
    public Dictionary<int, BuildingRankInfoList> GetAllBuildingRankInfoList() => _AllRankInfoList._List;
}
