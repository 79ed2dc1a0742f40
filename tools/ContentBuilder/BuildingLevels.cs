using Vantor.ABManager;
using Vantor.Data.Scheme.Info;

namespace Vantor.ContentBuilder;

/// <summary>
/// People write about buildings only what a level changes. The game's tables have every level, so what is as on the level below is
/// filled in here.
/// </summary>
internal static class BuildingLevels
{
    /// <summary>One level takes up this much of a model's key.</summary>
    private const int _levelKey = 1_000_000;

    /// <summary>Gives each level of the core what it allows in all.</summary>
    public static void Complete(BuildingInfoList table) => Complete(
        table.CoreCrystalInfluence,
        table._List.Values.SelectMany(static building => building.BuildingLevelInfoList).Select(static level => (int)level.LevelId),
        static list => list._List,
        static entries => new() { _List = entries },
        static entry => entry.BuildingId);

    public static void Complete(GuildBuildingInfoList table) => Complete(
        table.CoreCrystalInfluence,
        table._List.Values.SelectMany(static building => building.BuildingLevelInfoList).Select(static level => level.LevelId),
        static list => list._List,
        static entries => new() { _List = entries },
        static entry => entry.BuildingId);

    /// <summary>Gives each level of each building its model.</summary>
    /// <param name="models">What stands under a building alone holds from its first level on.</param>
    /// <param name="buildings">How many levels each has.</param>
    public static void Complete(Dictionary<int, AssetInfo> models, IEnumerable<(int Id, int Levels)> buildings)
    {
        foreach (var (id, levels) in buildings)
        {
            models.Remove(id, out var model);
            for (var level = 1; level <= levels; level++)
            {
                var key = id + (level * _levelKey);
                model = models.GetValueOrDefault(key, model!);
                if (model != null)
                {
                    models[key] = model;
                }
            }
        }
    }

    private static void Complete<TList, TEntry>(
        Dictionary<int, TList> allowed, IEnumerable<int> levels, Func<TList, List<TEntry>> entriesOf, Func<List<TEntry>, TList> listOf, Func<TEntry, int> buildingOf)
    {
        var written = allowed.ToDictionary();
        allowed.Clear(); // so that the levels come in their order
        List<TEntry> below = [];
        foreach (var level in levels.Concat(written.Keys).Distinct().Order())
        {
            var own = written.TryGetValue(level, out var list) ? entriesOf(list) : [];
            below = [.. below.Where(entry => !own.Exists(other => buildingOf(other) == buildingOf(entry))), .. own];
            allowed[level] = listOf(below);
        }
    }
}
