using Vantor.Sys.Building;
using Vantor.Sys.Building.Data;

namespace Vantor.UI.Build;

/// <summary>A kind of building that the player needs at a certain level before another building can be upgraded.</summary>
/// <param name="BuildingId">The needed kind, not the id of a single building.</param>
/// <param name="Level">The needed level, counted from 0.</param>
internal readonly record struct NeededBuilding(int BuildingId, int Level)
{
    /// <summary>Returns what must be built or upgraded before a building can reach its next level.</summary>
    public static List<NeededBuilding> For(BuildingData building) => For(building.BuildingId, building.Level);

    /// <summary>Returns what must be built or upgraded before a building of this kind can rise above this level.</summary>
    public static List<NeededBuilding> For(int kind, int level)
    {
        var buildings = BuildingSys.GetInstance();
        var conditions = SchemeMgr.singleton.GetBuildingInfoMgr().GetUpCondition(kind, level + 1);
        // The conditions are levels, by kind of building. IsNewBuilding is true if the player has no building of the kind.
        return [.. (conditions?.ConditionDic ?? []).Where(needed => buildings.IsNewBuilding(needed.Key) || buildings.GetBuildingLevel(needed.Key) < needed.Value)
            .Select(static needed => new NeededBuilding(needed.Key, needed.Value))];
    }
}
