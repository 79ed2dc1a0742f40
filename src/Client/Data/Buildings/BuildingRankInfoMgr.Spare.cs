namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingRankInfoMgr
{
    /// <summary>Returns the skill that each building has with each number of stars (its rank), by building id.</summary>
    public Dictionary<int, BuildingRankInfoList> GetAllBuildingRankInfoList() => _AllRankInfoList._List;
}
