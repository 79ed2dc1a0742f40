using Vantor.Controller.Scene;
using Vantor.Sys.Building;

namespace Vantor.UI.Build;

/// <summary>How many buildings the core's level allows.</summary>
internal static class BuildingAllowance
{
    /// <summary>Kinds with this change type share the allowance of the hero camp.</summary>
    public const int HeroCamps = 7;

    private const int _core = 1;
    private const int _lastLevelOfHint = 6;

    /// <summary>For the hero camps.</summary>
    public static int OfHeroCamps =>
        SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfluence(CoreLevel)?._List.FindLast(static entry => entry.BuildingId == HeroCamps)?.Num ?? 0;

    /// <summary>For the whole island, what can't be moved included.</summary>
    public static int OfIsland => SchemeMgr.singleton.GetBuildingInfoMgr().GetCoreCrystalInfo(CoreLevel)?.HomeBuNum ?? 0;

    public static int CoreLevel => BuildingSys.GetInstance().GetBuildingLevel(_core);

    /// <summary>What keeps the player from putting down a building of this kind, or null.</summary>
    public static string? WhyNotPlaced(int buildingId)
    {
        const int otherInHand = 601006;
        const int full = 6125;
        const int islandIsFull = 6131;
        var (buildings, texts) = (BuildingSys.GetInstance(), GameStringMgr.GetInstance());
        if (!SelfSceneController.GetInstance().CanCreateBuilding)
        {
            return texts.GetGameString(otherInHand);
        }
        if (buildings.GetCanBuildingNum(buildingId) == 0)
        {
            return BuildingItem.LevelForMore(buildingId) is > 0 and var level ? BuildingItem.WhenMore(buildingId, level) : texts.GetGameString(full);
        }
        return buildings.GetCityBuildingInfoList().Count >= OfIsland ? texts.GetGameString(CoreLevel <= _lastLevelOfHint ? islandIsFull : full) : null;
    }
}
