namespace Vantor.Sys.Building.Data;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class BuildingData
{
    /// <summary>Whether a building on the guild's territory is being built or upgraded: a <see cref="BuildingStatus"/>.</summary>
    public short Status;

    /// <summary>Always equal to <see cref="BuildingId"/>, because a kind has the same id at every level.</summary>
    public int BaseBuildingId => SchemeMgr.singleton.GetBuildingInfoMgr().GetBaseBuildingId(BuildingId, Level);
}
