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

    /// <summary>Returns the next core level that allows more buildings of this kind; 0 if there is none. Players see this level plus 1.</summary>
    public static int GetCoreLevelForOneMore(int buildingId)
    {
        var buildings = BuildingSys.GetInstance();
        return buildings.GetCanBuildWithCoreCrystalLv(buildingId, buildings.GetBuildingMaxNum(buildingId), buildings.CoreLevel);
    }

    /// <summary>Returns a text that says which level of the core allows the first building of this kind, or one more.</summary>
    /// <param name="level">The level that <see cref="GetCoreLevelForOneMore"/> has returned.</param>
    public static string DescribeCoreLevelForOneMore(int buildingId, int level)
    {
        const int unlocksText = 6012; // "Unlocks at core level 5"
        const int oneMoreText = 6074; // "One more at core level 5"
        var placed = BuildingSys.GetInstance().GetBuildingCount(buildingId);
        var allowedNext = SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingMaxNum(buildingId, level + 1); // 0 after the last level
        var isLastLevel = allowedNext <= placed;
        // By design, the text for the last level is always "Unlocks at", also if the player already has a building of this kind.
        return Text(placed < 1 || isLastLevel ? unlocksText : oneMoreText, (level + 1).ToString()); // players count levels from 1
    }

    /// <summary>Returns why the player can't have another building of this kind; null if the core's level allows one.</summary>
    public static string? GetKindLimitReason(int buildingId)
    {
        if (BuildingSys.GetInstance().GetCanBuildingNum(buildingId) > 0)
        {
            return null;
        }
        var level = GetCoreLevelForOneMore(buildingId);
        return level > 0 ? DescribeCoreLevelForOneMore(buildingId, level) : Text(SharedTexts.NoMoreBuildings);
    }

    /// <summary>Returns why the player can't place any other building now; null if it is possible.</summary>
    public static string? GetIslandLimitReason() => BuildingSys.GetInstance().GetCityUnBuildCount() > 0 ? null
        : Text(BuildingSys.GetInstance().CoreLevel <= _lastLevelOfHint ? SharedTexts.IslandIsFull : SharedTexts.NoMoreBuildings);
}
