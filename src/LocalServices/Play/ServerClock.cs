namespace Vantor.LocalServices;

/// <summary>
/// The clock that every message's times are told in: UTC moved by the server's time zone. It never goes back: when the machine's is put
/// back it goes on by itself, so that nobody waits an hour for what takes a moment, and no day comes twice.
/// </summary>
public sealed class ServerClock(TimeProvider time)
{
    /// <summary>Whole hours ahead of UTC.</summary>
    public const int TimeZone = 0;

    public const long SecondsADay = 86_400;
    public const int SecondsAnHour = 3600;

    private readonly Lock _gate = new();
    private DateTimeOffset _start;
    private long _startStamp;

    public long Milliseconds
    {
        get
        {
            lock (_gate)
            {
                var now = time.GetUtcNow();
                var own = _start + time.GetElapsedTime(_startStamp);
                if (now >= own)
                {
                    (_start, _startStamp) = (now, time.GetTimestamp());
                    own = now;
                }
                return own.AddHours(TimeZone).ToUnixTimeMilliseconds();
            }
        }
    }

    public long Seconds => Milliseconds / 1000;

    /// <summary>The next midnight.</summary>
    public long Tomorrow => ((Seconds / SecondsADay) + 1) * SecondsADay;

    /// <summary>
    /// Whether a day is over that was to end then. One that lies further ahead than tomorrow was begun while the machine's clock was wrong,
    /// and would never end.
    /// </summary>
    public bool IsOver(long end) => end <= Seconds || end > Tomorrow + SecondsADay;

    /// <summary>
    /// A time as it can be: what has happened lies in the past, and what is under way ends in so many seconds at the latest. One that lies
    /// further ahead was noted while the machine's clock was wrong, and would hold things up for as long.
    /// </summary>
    public long AtMost(long time, long ahead = 0) => Math.Min(time, Seconds + ahead);

    public ulong AtMost(ulong time, long ahead = 0) => Math.Min(time, (ulong)(Seconds + ahead));

    public ITimer Every(TimeSpan period, Action deed) => time.CreateTimer(_ => deed(), null, period, period);
}
