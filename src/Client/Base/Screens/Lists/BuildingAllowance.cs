using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>How many buildings the core's level allows.</summary>
internal static class BuildingAllowance
{
    private const int _buildingsText = 6124;

    /// <summary>Highest core level, counted from 0, at which players with a full island are told to upgrade the core.</summary>
    private const int _lastLevelOfHint = 6;

    /// <summary>Number of buildings that <see cref="Describe"/> leaves out: the core, gold mine and crystal well of a new player.</summary>
    private const int _fixedBuildings = 3;

    /// <summary>How many hero camps the core's level allows.</summary>
    public static int MaxHeroCamps =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfluence(BuildingSys.GetInstance().CoreLevel)?._List.FindLast(static entry => entry.BuildingId == Construction.HeroCamp)?.Num ?? 0;

    /// <summary>Returns a text such as "Buildings: 3/12". The first number is highlighted while there is room for more.</summary>
    public static string Describe(int placed, int limit) =>
        $"{Text(_buildingsText)}{Colon}<color={(placed < limit ? "#FFD05E" : "#FFFFFF")}>{placed - _fixedBuildings}</color>/{limit - _fixedBuildings}";

    /// <summary>Whether players can place this kind, and the core's level allows another building of it.</summary>
    public static bool CanPlace(int buildingId) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingId) is { WhetherBuild: 1 } && BuildingSys.GetInstance().GetCanBuildingNum(buildingId) > 0;

    /// <summary>Returns why the player can't have another building of this kind; null if the core's level allows one.</summary>
    public static string? GetKindLimitReason(int buildingId)
    {
        if (BuildingSys.GetInstance().GetCanBuildingNum(buildingId) > 0)
        {
            return null;
        }
        var level = BuildingItem.GetCoreLevelForOneMore(buildingId);
        return level > 0 ? BuildingItem.DescribeCoreLevelForOneMore(buildingId, level) : Text(SharedTexts.NoMoreBuildings);
    }

    /// <summary>Returns why the player can't place any other building now; null if it is possible.</summary>
    public static string? GetIslandLimitReason() => BuildingSys.GetInstance().GetCityUnBuildCount() > 0 ? null
        : Text(BuildingSys.GetInstance().CoreLevel <= _lastLevelOfHint ? SharedTexts.IslandIsFull : SharedTexts.NoMoreBuildings);
}
