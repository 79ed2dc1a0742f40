namespace Vantor.Sys.Building.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class BuildingData
{
    /// <summary>Always equal to <see cref="BuildingId"/>, because a kind has the same id at every level.</summary>
    public int BaseBuildingId => SchemeMgr.singleton.GetBuildingInfoMgr().GetBaseBuildingId(BuildingId, Level);
}
