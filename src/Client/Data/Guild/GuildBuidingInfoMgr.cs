using Vantor.Sys.Building;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of guild buildings. Their levels begin at 1.</summary>
public sealed partial class GuildBuidingInfoMgr
{
    /// <summary>The table's rows. Empty until the game has loaded them.</summary>
    public GuildBuildingInfoList aGuildBuildingInfoList = SchemeTable.CreateEmpty<GuildBuildingInfoList>();

    public GuildBuildingBaseInfo? GetBuildingBaseInfo(int Id) => aGuildBuildingInfoList._List.GetValueOrDefault(Id);

    /// <summary>Returns a building at a level, or null if it has no such level. A level below 1 counts as 1.</summary>
    public GuildBuildingInfo? GetBuildingInfo(int Id, int Level) =>
        GetBuildingBaseInfo(Id) is { } building && building.BuildingLevelInfoList.ElementAtOrDefault(Math.Max(Level - 1, 0)) is { } level
            ? new GuildBuildingInfo { aBuildingBaseInfo = building, aBuildingLevelInfo = level }
            : null;

    /// <summary>Returns the other buildings that an upgrade to this level requires, or null.</summary>
    public UpCondition? GetUpCondition(int BuildingId, int Level) => Construction.ConditionOf(aGuildBuildingInfoList.UpConditionDic, BuildingId, Level);

    /// <summary>Returns how many buildings of this kind the guild can have at this level of its core.</summary>
    public int GetBuildingMaxNum(int BuildingId, int CoreLevel) => Construction.AllowedAt(aGuildBuildingInfoList, BuildingId, CoreLevel);
}
