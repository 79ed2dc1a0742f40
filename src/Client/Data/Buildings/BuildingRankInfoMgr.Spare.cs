namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BuildingRankInfoMgr
{
    public Dictionary<int, BuildingRankInfoList> GetAllBuildingRankInfoList() => _AllRankInfoList._List;
}
