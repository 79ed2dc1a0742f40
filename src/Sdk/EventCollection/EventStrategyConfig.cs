namespace Vantor.SDK;

/// <summary>Which events a stream takes, and when they are sent on.</summary>
/// <param name="Name">Whose it is, for the log.</param>
/// <param name="EventNameFilters">Patterns; an event in whose name one is found is dropped.</param>
/// <param name="MaxRecordCount">So many are sent at once.</param>
/// <param name="MaxCacheSize">In megabytes.</param>
/// <param name="SendInternal">In minutes.</param>
/// <param name="EventLevel">A bit for each of the levels from 1 to 9.</param>
internal sealed record EventStrategyConfig(string Name, IReadOnlyList<string> EventNameFilters, int MaxRecordCount, int MaxCacheSize, int SendInternal, int EventLevel)
{
    /// <summary>All but the name, for the log.</summary>
    public string Values =>
        $"eventNameFilters={ArraysHelper.ToString(EventNameFilters)}, maxRecordCount={MaxRecordCount}, maxCacheSize={MaxCacheSize}, sendInternal={SendInternal}, eventLevel={EventLevel}";

    public override string ToString() => $"{Name}{{{Values}}}";

    /// <param name="levels">The most special one first. What none says is as usual.</param>
    /// <param name="filters">The levels whose patterns count.</param>
    public static EventStrategyConfig Resolve(string name, EventStrategyLevel[] levels, EventStrategyLevel[] filters)
    {
        levels = [.. levels, EventStrategyLevel.Default];
        return new(name, filters.FirstOrDefault(static level => level.EventNameFilters is { Count: > 0 })?.EventNameFilters ?? [],
            First(static level => level.MaxRecordCount), First(static level => level.MaxCacheSize), First(static level => level.SendInternal), First(static level => level.EventLevel));

        int First(Func<EventStrategyLevel, int?> value) => levels.Select(value).First(static set => set != null)!.Value;
    }
}
