namespace Vantor.LocalServices;

/// <summary>The clock that every message's times are told in: UTC moved by the server's time zone.</summary>
public sealed class ServerClock(TimeProvider time)
{
    /// <summary>Whole hours ahead of UTC.</summary>
    public const int TimeZone = 0;

    public const long SecondsADay = 86_400;

    public long Milliseconds => time.GetUtcNow().AddHours(TimeZone).ToUnixTimeMilliseconds();

    public long Seconds => Milliseconds / 1000;

    public ITimer Every(TimeSpan period, Action deed) => time.CreateTimer(_ => deed(), null, period, period);
}
