using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>How many buildings the core's level allows.</summary>
internal static class BuildingAllowance
{
    /// <summary>Kinds with this change type share the allowance of the hero camp.</summary>
    public const int HeroCamps = 7;

    private const int _core = 1;

    /// <summary>For the hero camps.</summary>
    public static int OfHeroCamps =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfluence(CoreLevel)?._List.FindLast(static entry => entry.BuildingId == HeroCamps)?.Num ?? 0;

    /// <summary>For the whole island, what can't be moved included.</summary>
    public static int OfIsland => SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfo(CoreLevel)?.HomeBuNum ?? 0;

    public static int CoreLevel => BuildingSys.GetInstance().GetBuildingLevel(_core);
}
