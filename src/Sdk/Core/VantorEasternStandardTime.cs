using System.Globalization;

namespace Vantor.SDK;

/// <summary>A moment, in seconds since 1970, and as the maker's people read it: always five hours behind UTC.</summary>
public sealed record VantorEasternStandardTime(long Timestamp)
{
    private const int _hours = -5;

    public string StringValue =>
        DateTimeOffset.FromUnixTimeSeconds(Timestamp).ToOffset(TimeSpan.FromHours(_hours)).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
