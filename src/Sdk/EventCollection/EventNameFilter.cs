using System.Text.RegularExpressions;

namespace Vantor.SDK;

/// <summary>Drops events whose names match one of the patterns in the settings.</summary>
internal sealed class EventNameFilter : EventFilter
{
    /// <summary>Time limit for a pattern. Patterns are downloaded, and a slow one must not block the game.</summary>
    private static readonly TimeSpan _matchTimeout = TimeSpan.FromMilliseconds(100);

    public bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy) => !strategy.EventNameFilters.Any(pattern => Matches(pattern, packet.RawEvent.Name));

    /// <summary>Whether the pattern is found in the name. False for an empty match, and if the pattern is invalid or too slow.</summary>
    private static bool Matches(string pattern, string name)
    {
        UniformLogger.Info(nameof(EventNameFilter), $"Pattern.matches({pattern},{name})");
        try
        {
            return Regex.Match(name, pattern, RegexOptions.None, _matchTimeout).Length > 0;
        }
        catch (Exception error) when (error is ArgumentException or RegexMatchTimeoutException)
        {
            UniformLogger.Exception(nameof(EventNameFilter), pattern, error);
            return false;
        }
    }
}
