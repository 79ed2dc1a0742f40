namespace Vantor.SDK;

/// <summary>Settings of a stream of statistics events: which of them are recorded, and when they are sent.</summary>
/// <param name="Name">Name of the settings in the log.</param>
/// <param name="EventNameFilters">Patterns for the names of events that are dropped.</param>
/// <param name="MaxRecordCount">Number of recorded events at which they are sent.</param>
/// <param name="MaxCacheSize">Size of the recorded events, in megabytes, at which they are sent.</param>
/// <param name="SendInterval">The interval after which events are sent, in minutes.</param>
/// <param name="EventLevel">Which events are recorded, by their level: one bit for each level from 1 to 9.</param>
internal sealed record EventStrategyConfig(string Name, IReadOnlyList<string> EventNameFilters, int MaxRecordCount, int MaxCacheSize, int SendInterval, int EventLevel)
{
    /// <summary>All settings except the name, for the log.</summary>
    public string Values =>
        $"eventNameFilters={ArraysHelper.ToString(EventNameFilters)}, maxRecordCount={MaxRecordCount}, maxCacheSize={MaxCacheSize}, sendInternal={SendInterval}, eventLevel={EventLevel}";

    public override string ToString() => $"{Name}{{{Values}}}";

    /// <summary>Combines sections of the app configuration. Each value comes from the first section that sets it, or else is a default.</summary>
    /// <param name="filters">The sections for <see cref="EventNameFilters"/>. All other values come from <paramref name="sections"/>.</param>
    public static EventStrategyConfig Resolve(string name, EventStrategySection[] sections, EventStrategySection[] filters)
    {
        sections = [.. sections, EventStrategySection.Default];
        return new(name, filters.FirstOrDefault(static section => section.EventNameFilters is { Count: > 0 })?.EventNameFilters ?? [],
            First(static section => section.MaxRecordCount), First(static section => section.MaxCacheSize),
            First(static section => section.SendInterval), First(static section => section.EventLevel));

        int First(Func<EventStrategySection, int?> value) => sections.Select(value).First(static set => set != null)!.Value;
    }
}
