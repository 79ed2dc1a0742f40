namespace Vantor.LocalServices;

/// <summary>
/// The clock that every message's times are told in: UTC moved by the server's time zone. It never goes back: when the machine's is put
/// back it goes on by itself, so that nobody waits an hour for what takes a moment, and no day comes twice.
/// </summary>
/// <param name="mark">How the clock stood when it was last kept; null before the first time.</param>
public sealed class ServerClock(TimeProvider time, ClockMark? mark = null)
{
    /// <summary>Whole hours ahead of UTC.</summary>
    public const int TimeZone = 0;

    public const long SecondsADay = 86_400;
    public const int SecondsAnHour = 3600;

    private static readonly TimeSpan _longestStep = TimeSpan.FromDays(7);

    /// <summary>A clock that still stands there after that long was not wrong for one evening only.</summary>
    private static readonly TimeSpan _untilBelieved = TimeSpan.FromHours(12);

    private readonly Lock _gate = new();
    private DateTimeOffset _shown;
    private DateTimeOffset _proven = mark == null ? time.GetUtcNow() : DateTimeOffset.FromUnixTimeSeconds(mark.Proven);
    private DateTimeOffset? _leapt = mark is { Leapt: not 0 } ? DateTimeOffset.FromUnixTimeSeconds(mark.Leapt) : null;
    private long _stamp = time.GetTimestamp();

    public long Milliseconds => Read().Shown.AddHours(TimeZone).ToUnixTimeMilliseconds();

    public long Seconds => Milliseconds / 1000;

    /// <summary>
    /// Until when time has passed for certain. Whoever throws something away for good goes by this: the machine's clock may be wrong for a
    /// single start. It is followed in steps of up to a week; after a longer leap, or one back, only when it has stood there for a while.
    /// </summary>
    public long Proven => Read().Proven.AddHours(TimeZone).ToUnixTimeSeconds();

    /// <summary>The machine's clock has leapt ahead, and nobody knows yet whether it is right.</summary>
    public bool HasLeapt => Read() is var (shown, proven) && shown - proven > _longestStep;

    /// <summary>To be kept, so that the next start knows.</summary>
    public ClockMark Mark => new(Read().Proven.ToUnixTimeSeconds(), _leapt?.ToUnixTimeSeconds() ?? 0);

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

    private (DateTimeOffset Shown, DateTimeOffset Proven) Read()
    {
        lock (_gate)
        {
            var (now, stamp) = (time.GetUtcNow(), time.GetTimestamp());
            var passed = time.GetElapsedTime(_stamp, stamp);
            _stamp = stamp;
            _shown += passed;
            _proven += passed;
            if ((now >= _proven && now - _proven <= _longestStep) || now - _leapt >= _untilBelieved)
            {
                (_proven, _leapt) = (now, null);
            }
            else if (_leapt == null || now < _leapt)
            {
                _leapt = now;
            }
            _shown = Max(_shown, Max(now, _proven));
            return (_shown, _proven);
        }

        static DateTimeOffset Max(DateTimeOffset one, DateTimeOffset other) => one > other ? one : other;
    }
}

/// <param name="Proven">Until when time has passed for certain, in seconds of UTC.</param>
/// <param name="Leapt">Where the machine's clock was first seen after a leap that isn't proven yet; 0 for none.</param>
public sealed record ClockMark(long Proven, long Leapt);
