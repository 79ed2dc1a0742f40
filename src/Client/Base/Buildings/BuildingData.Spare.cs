namespace Vantor.Sys.Building.Data;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingData
{
    /// <summary>A <see cref="BuildingStatus"/>. Not used for the player's own island, where it stays None.</summary>
    public short Status;

    public int BaseBuildingId => SchemeMgr.singleton.GetBuildingInfoMgr().GetBaseBuildingId(BuildingId, Level);
}
