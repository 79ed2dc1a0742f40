namespace Vantor.Sys.Building.Data;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingData
{
    public int BaseBuildingId => SchemeMgr.singleton.GetBuildingInfoMgr().GetBaseBuildingId(BuildingId, Level);
}
