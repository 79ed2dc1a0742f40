namespace Vantor.Sys.Building.Data;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingData
{
    /// <summary>The work on a building of the guild's territory, a <see cref="BuildingStatus"/>.</summary>
    public short Status;

    /// <summary>Always equal to <see cref="BuildingId"/>, because a kind has the same id at every level.</summary>
    public int BaseBuildingId => SchemeMgr.singleton.GetBuildingInfoMgr().GetBaseBuildingId(BuildingId, Level);
}
