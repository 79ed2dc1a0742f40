using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A building that must reach a level before another may rise.</summary>
internal readonly record struct NeededBuilding(int BuildingId, int Level)
{
    /// <summary>What keeps a building from its next level.</summary>
    public static List<NeededBuilding> For(BuildingData building) => For(building.BuildingId, building.Level);

    public static List<NeededBuilding> For(int kind, int level)
    {
        var buildings = BuildingSys.GetInstance();
        var conditions = SchemeMgr.singleton.GetBuildingInfoMgr().GetUpCondition(kind, level + 1);
        return [.. (conditions?.ConditionDic ?? []).Where(needed => buildings.IsNewBuilding(needed.Key) || buildings.GetBuildingLevel(needed.Key) < needed.Value)
            .Select(static needed => new NeededBuilding(needed.Key, needed.Value))];
    }
}
