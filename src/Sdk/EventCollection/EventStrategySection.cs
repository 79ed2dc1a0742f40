using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>The settings for statistics events in one section of the app configuration. Values that the section doesn't set are null.</summary>
/// <remarks>There are sections for all events, for those of the SDK or of the game, for those of one version, and for chosen accounts.</remarks>
/// <param name="EventNameFilters">Patterns for the names of events that are dropped.</param>
/// <param name="MaxRecordCount">Number of events after which they are sent.</param>
/// <param name="MaxCacheSize">Megabytes after which events are sent.</param>
/// <param name="SendInterval">The interval after which events are sent, in minutes.</param>
/// <param name="EventLevel">Which events are recorded, by their level: one bit for each level from 1 to 9.</param>
internal sealed record EventStrategySection(List<string>? EventNameFilters = null, int? MaxRecordCount = null, int? MaxCacheSize = null, int? SendInterval = null, int? EventLevel = null)
{
    private const int _allLevels = 511; // all nine bits

    /// <summary>The defaults: 100 events, one megabyte, 30 minutes, and events of all levels.</summary>
    public static EventStrategySection Default { get; } = new([], 100, 1, 30, _allLevels);

    /// <summary>Reads and checks the settings of a section. If there is no section, all values are null.</summary>
    /// <exception cref="Exception">The settings are invalid.</exception>
    public static EventStrategySection Create(JsonNode? section)
    {
        if (section == null)
        {
            return new();
        }
        var edges = VerifyEdges(section);
        return new(VerifyDiscarded(section), edges?[0], edges?[1], edges?[2], VerifyLevels(section));
    }

    /// <summary>Reads the limits for sending: count, megabytes and minutes. If one is -1, the section doesn't set it.</summary>
    private static int?[]? VerifyEdges(JsonNode section)
    {
        const int unset = -1;
        var edges = section["edges"]?.AsArray().Select(static edge => (int)edge! is var value and not unset ? value : (int?)null).ToArray();
        return edges is { Length: < 3 } ? throw new InvalidDataException("edges.length() < 3") : edges;
    }

    /// <summary>Returns the patterns for the names of events that are dropped; null if the section doesn't set them.</summary>
    private static List<string>? VerifyDiscarded(JsonNode section) => section["discarded"]?.AsArray().Select(static pattern => pattern!.AsValue().ToString()).ToList();

    /// <summary>Returns the levels that are recorded, one bit each; null if the section doesn't set them.</summary>
    private static int? VerifyLevels(JsonNode section)
    {
        var levels = (int?)section["levels"];
        return levels is < 0 or > _allLevels ? throw new InvalidDataException("!(levels >= 0 && levels <= 511)") : levels;
    }
}
