using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>What one level of the app configuration says about events: for all, for a stream, for a version. Null where it leaves something to the next.</summary>
internal sealed record EventStrategyLevel(List<string>? EventNameFilters = null, int? MaxRecordCount = null, int? MaxCacheSize = null, int? SendInternal = null, int? EventLevel = null)
{
    private const int _allLevels = 511;

    /// <summary>100 records, a megabyte, half an hour, and events of every level.</summary>
    public static EventStrategyLevel Default { get; } = new([], 100, 1, 30, _allLevels);

    /// <exception cref="Exception">It isn't as it should be.</exception>
    public static EventStrategyLevel Create(JsonNode? level)
    {
        if (level == null)
        {
            return new();
        }
        var edges = VerifyEdges(level);
        return new(VerifyDiscarded(level), edges?[0], edges?[1], edges?[2], VerifyLevels(level));
    }

    /// <summary>-1 leaves a value to the next level, too.</summary>
    private static int?[]? VerifyEdges(JsonNode level)
    {
        const int unset = -1;
        var edges = level["edges"]?.AsArray().Select(static edge => (int)edge! is var value and not unset ? value : (int?)null).ToArray();
        return edges is { Length: < 3 } ? throw new InvalidDataException("edges.length() < 3") : edges;
    }

    private static List<string>? VerifyDiscarded(JsonNode level) => level["discarded"]?.AsArray().Select(static pattern => pattern!.AsValue().ToString()).ToList();

    private static int? VerifyLevels(JsonNode level)
    {
        var levels = (int?)level["levels"];
        return levels is < 0 or > _allLevels ? throw new InvalidDataException("!(levels >= 0 && levels <= 511)") : levels;
    }
}
