using Vantor.ABManager;
using Vantor.Data.Scheme.Info;

namespace Vantor.ContentBuilder;

/// <summary>Completes the tables of buildings. The JSON files list only the differences from the previous level.</summary>
internal static class BuildingLevels
{
    /// <summary>Difference between the keys of a building's models for two successive levels.</summary>
    private const int _levelKeyStep = 1_000_000;

    /// <summary>Lists for each level of the core all buildings that it allows, not only the changes.</summary>
    public static void Complete(BuildingInfoList table) => Complete(
        table.CoreCrystalInfluence,
        table._List.Values.SelectMany(static building => building.BuildingLevelInfoList).Select(static level => (int)level.LevelId), // the levels of all buildings, which include all levels of the core
        static list => list._List,
        static entries => new() { _List = entries },
        static entry => entry.BuildingId);

    /// <inheritdoc cref="Complete(BuildingInfoList)"/>
    public static void Complete(GuildBuildingInfoList table) => Complete(
        table.CoreCrystalInfluence,
        table._List.Values.SelectMany(static building => building.BuildingLevelInfoList).Select(static level => level.LevelId),
        static list => list._List,
        static entries => new() { _List = entries },
        static entry => entry.BuildingId);

    /// <summary>Sets the model for each level of each building. A level without a model gets the model of the level before.</summary>
    /// <param name="models">Keyed by building id + (level + 1) × 1000000. Before the call, the first level's key can also be the building id alone.</param>
    /// <param name="buildings">Ids of the buildings with their number of levels.</param>
    public static void Complete(Dictionary<int, AssetInfo> models, IEnumerable<(int Id, int Levels)> buildings)
    {
        foreach (var (id, levels) in buildings)
        {
            models.Remove(id, out var model);
            for (var level = 0; level < levels; level++)
            {
                var key = id + ((level + 1) * _levelKeyStep);
                model = models.GetValueOrDefault(key, model!);
                if (model != null)
                {
                    models[key] = model;
                }
            }
        }
    }

    /// <summary>Replaces the changes of each core level with all buildings that are allowed at this level.</summary>
    private static void Complete<TList, TEntry>(
        Dictionary<int, TList> allowed, IEnumerable<int> levels, Func<TList, List<TEntry>> entriesOf, Func<List<TEntry>, TList> listOf, Func<TEntry, int> buildingOf)
    {
        var changes = allowed.ToDictionary();
        allowed.Clear(); // keeps the levels in order when they are added again
        List<TEntry> allowedSoFar = [];
        foreach (var level in levels.Concat(changes.Keys).Distinct().Order())
        {
            var changed = changes.TryGetValue(level, out var list) ? entriesOf(list) : [];
            allowedSoFar = [.. allowedSoFar.Where(entry => !changed.Exists(other => buildingOf(other) == buildingOf(entry))), .. changed];
            allowed[level] = listOf(allowedSoFar);
        }
    }
}
