using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Settings for events at one level of the app configuration: for all events, a stream or a version. Unset values are null.</summary>
internal sealed record EventStrategyLevel(List<string>? EventNameFilters = null, int? MaxRecordCount = null, int? MaxCacheSize = null, int? SendInternal = null, int? EventLevel = null)
{
    /// <summary>One bit for each level from 1 to 9.</summary>
    private const int _allLevels = 511;

    /// <summary>The defaults: 100 events, one megabyte, 30 minutes, and events of all levels.</summary>
    public static EventStrategyLevel Default { get; } = new([], 100, 1, 30, _allLevels);

    /// <exception cref="Exception">The settings are invalid.</exception>
    public static EventStrategyLevel Create(JsonNode? level)
    {
        if (level == null)
        {
            return new();
        }
        var edges = VerifyEdges(level);
        return new(VerifyDiscarded(level), edges?[0], edges?[1], edges?[2], VerifyLevels(level));
    }

    /// <summary>Reads the limits for sending. A missing limit or -1 means that the level doesn't set it.</summary>
    private static int?[]? VerifyEdges(JsonNode level)
    {
        const int unset = -1;
        var edges = level["edges"]?.AsArray().Select(static edge => (int)edge! is var value and not unset ? value : (int?)null).ToArray();
        return edges is { Length: < 3 } ? throw new InvalidDataException("edges.length() < 3") : edges;
    }

    /// <summary>Returns the patterns for the names of events that are dropped; null if the level doesn't set them.</summary>
    private static List<string>? VerifyDiscarded(JsonNode level) => level["discarded"]?.AsArray().Select(static pattern => pattern!.AsValue().ToString()).ToList();

    /// <summary>Returns the levels that are recorded, one bit each; null if the settings don't say.</summary>
    private static int? VerifyLevels(JsonNode level)
    {
        var levels = (int?)level["levels"];
        return levels is < 0 or > _allLevels ? throw new InvalidDataException("!(levels >= 0 && levels <= 511)") : levels;
    }
}
