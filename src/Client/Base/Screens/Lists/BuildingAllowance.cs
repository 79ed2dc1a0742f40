using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>How many buildings the core's level allows.</summary>
internal static class BuildingAllowance
{
    private const int _core = 1;
    private const int _fullUntilCoreRises = 6131;
    private const int _lastLevelOfHint = 6;
    private const int _buildings = 6124;

    /// <summary>The core and two others that stand there from the start aren't counted.</summary>
    private const int _fixedBuildings = 3;

    /// <summary>For the hero camps. Where a table names them twice, the last entry counts; for what may be built, it is the first.</summary>
    public static int OfHeroCamps =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfluence(CoreLevel)?._List.FindLast(static entry => entry.BuildingId == Construction.HeroCamp)?.Num ?? 0;

    /// <summary>For the whole island, what can't be moved included.</summary>
    public static int OfIsland => SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfo(CoreLevel)?.HomeBuNum ?? 0;

    public static int CoreLevel => BuildingSys.GetInstance().GetBuildingLevel(_core);

    /// <summary>"Buildings: 3/12". The number stands out while there is room for more.</summary>
    public static string Describe(int placed, int limit) =>
        $"{Text(_buildings)}{Colon}<color={(placed < limit ? "#FFD05E" : "#FFFFFF")}>{placed - _fixedBuildings}</color>/{limit - _fixedBuildings}";

    /// <summary>The player can put down one more of this kind.</summary>
    public static bool CanPlace(int buildingId) =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetBuildingBaseInfo(buildingId) is { WhetherBuild: 1 } && BuildingSys.GetInstance().GetCanBuildingNum(buildingId) > 0;

    /// <summary>Why there can't be another building of this kind for now, or null.</summary>
    public static string? WhyNoMoreOf(int buildingId) => BuildingSys.GetInstance().GetCanBuildingNum(buildingId) > 0 ? null : WhenMoreOf(buildingId);

    /// <summary>For whoever has placed all that he may.</summary>
    public static string WhenMoreOf(int buildingId) =>
        BuildingItem.LevelForMore(buildingId) is > 0 and var level ? BuildingItem.WhenMore(buildingId, level) : Text(SharedTexts.NoMoreBuildings);

    /// <summary>Why there can't be another building at all for now, or null.</summary>
    public static string? WhyNoMore() => BuildingSys.GetInstance().GetCityBuildingInfoList().Count < OfIsland ? null
        : Text(CoreLevel <= _lastLevelOfHint ? _fullUntilCoreRises : SharedTexts.NoMoreBuildings);
}
