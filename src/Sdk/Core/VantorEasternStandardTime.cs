using System.Globalization;

namespace Vantor.SDK;

/// <summary>A moment, in seconds since 1970, and as the maker's people read it: always five hours behind UTC. One that no calendar knows can't be made.</summary>
public sealed record VantorEasternStandardTime(long Timestamp)
{
    private const int _hours = -5;

    private readonly DateTimeOffset _moment = DateTimeOffset.FromUnixTimeSeconds(Timestamp);

    public string StringValue => _moment.ToOffset(TimeSpan.FromHours(_hours)).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
}
