using Vantor.Sys.Building;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The buildings of guilds. Their levels begin at 1.</summary>
public sealed partial class GuildBuidingInfoMgr
{
    private const int _conditionKey = 10_000;

    public GuildBuildingInfoList aGuildBuildingInfoList = SchemeTable.Empty<GuildBuildingInfoList>();

    public GuildBuildingBaseInfo? GetBuildingBaseInfo(int Id) => aGuildBuildingInfoList._List.GetValueOrDefault(Id);

    /// <summary>A lower level counts as 1; above the last there is null.</summary>
    public GuildBuildingInfo? GetBuildingInfo(int Id, int Level) =>
        GetBuildingBaseInfo(Id) is { } building && building.BuildingLevelInfoList.ElementAtOrDefault(Math.Max(Level - 1, 0)) is { } level
            ? new GuildBuildingInfo { aBuildingBaseInfo = building, aBuildingLevelInfo = level }
            : null;

    public UpCondition? GetUpCondition(int BuildingId, int Level) =>
        aGuildBuildingInfoList.UpConditionDic.GetValueOrDefault((BuildingId * _conditionKey) + Level);

    /// <summary>How many of these the guild may have while its core has this level.</summary>
    public int GetBuildingMaxNum(int BuildingId, int CoreLevel) => Construction.AllowedAt(aGuildBuildingInfoList, BuildingId, CoreLevel);
}
