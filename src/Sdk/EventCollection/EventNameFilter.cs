using System.Text.RegularExpressions;

namespace Vantor.SDK;

/// <summary>Drops events by their names.</summary>
internal sealed class EventNameFilter : EventFilter
{
    /// <summary>The patterns come over the line: none may hold up the game.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromMilliseconds(100);

    public bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy) => !strategy.EventNameFilters.Any(pattern => Matches(pattern, packet.RawEvent.Name));

    /// <summary>A pattern that finds only nothing drops nothing, nor does one that can't be used.</summary>
    private static bool Matches(string pattern, string name)
    {
        UniformLogger.Info(nameof(EventNameFilter), $"Pattern.matches({pattern},{name})");
        try
        {
            return Regex.Match(name, pattern, RegexOptions.None, _patience).Length > 0;
        }
        catch (Exception error) when (error is ArgumentException or RegexMatchTimeoutException)
        {
            UniformLogger.Exception(nameof(EventNameFilter), pattern, error);
            return false;
        }
    }
}
