namespace Vantor.Sys.Building.Data;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingData
{
    /// <summary>Whether the building is being built or upgraded, as a number of <see cref="BuildingStatus"/>. Always 0 on the player's own island.</summary>
    public short Status;

    /// <summary>Always equal to <see cref="BuildingId"/>, because a kind has the same id at every level.</summary>
    public int BaseBuildingId => SchemeMgr.singleton.GetBuildingInfoMgr().GetBaseBuildingId(BuildingId, Level);
}
