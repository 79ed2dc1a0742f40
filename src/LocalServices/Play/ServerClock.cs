namespace Vantor.LocalServices;

/// <summary>
/// The clock for all times in messages: UTC, moved by the server's time zone. It never goes back. When the machine's clock is set back, it runs on by
/// itself, so that nobody has to wait longer and no day comes twice.
/// </summary>
/// <param name="mark">The clock's state when it was last saved; null at the first start.</param>
public sealed class ServerClock(TimeProvider time, ClockMark? mark = null)
{
    /// <summary>Hours that the clock is ahead of UTC.</summary>
    public const int TimeZone = 0;

    public const long SecondsADay = 86_400;
    public const int SecondsAnHour = 3600;

    private static readonly TimeSpan _longestStep = TimeSpan.FromDays(7);

    /// <summary>
    /// Time for which the machine's clock must keep a new setting before it is believed. Longer than an evening, since it may be wrong for one.
    /// </summary>
    private static readonly TimeSpan _untilBelieved = TimeSpan.FromHours(12);

    private readonly Lock _gate = new();
    private DateTimeOffset _shown;
    private DateTimeOffset _proven = mark == null ? time.GetUtcNow() : DateTimeOffset.FromUnixTimeSeconds(mark.Proven);
    private DateTimeOffset? _leapt = mark is { Leapt: not 0 } ? DateTimeOffset.FromUnixTimeSeconds(mark.Leapt) : null;
    private long _stamp = time.GetTimestamp();

    public long Milliseconds => ReadTimes().Shown.AddHours(TimeZone).ToUnixTimeMilliseconds();

    public long Seconds => Milliseconds / 1000;

    /// <summary>
    /// The latest time that is certain to have been reached, even if the machine's clock is wrong. Use it before deleting anything for good. It
    /// follows the machine's clock in steps of up to a week. After a longer leap, or one back, it waits until the clock has kept the new time for a
    /// while.
    /// </summary>
    public long Proven => ReadTimes().Proven.AddHours(TimeZone).ToUnixTimeSeconds();

    /// <summary>Whether the machine's clock has leapt ahead, and it isn't certain yet that it is right.</summary>
    public bool HasLeapt => ReadTimes() is var (shown, proven) && shown - proven > _longestStep;

    /// <summary>The clock's state, to be saved for the next start.</summary>
    public ClockMark Mark => new(ReadTimes().Proven.ToUnixTimeSeconds(), _leapt?.ToUnixTimeSeconds() ?? 0);

    /// <summary>The next midnight.</summary>
    public long Tomorrow => ((Seconds / SecondsADay) + 1) * SecondsADay;

    /// <summary>
    /// Whether a day that ends at this time is over. Also true if it would end after tomorrow: the machine's clock was wrong when it began, and it
    /// would never end.
    /// </summary>
    public bool IsOver(long end) => end <= Seconds || end > Tomorrow + SecondsADay;

    /// <summary>
    /// Limits a time to what is possible: now for something that has happened, or some seconds ahead for something that is under way. A later time
    /// was noted while the machine's clock was wrong, and would delay things for as long.
    /// </summary>
    public long AtMost(long time, long ahead = 0) => Math.Min(time, Seconds + ahead);

    public ulong AtMost(ulong time, long ahead = 0) => Math.Min(time, (ulong)(Seconds + ahead));

    public ITimer Every(TimeSpan period, Action deed) => time.CreateTimer(_ => deed(), null, period, period);

    private (DateTimeOffset Shown, DateTimeOffset Proven) ReadTimes()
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

/// <param name="Proven">The latest time that is certain to have been reached, in seconds of UTC.</param>
/// <param name="Leapt">The time to which the machine's clock has leapt, as long as it isn't certain to be right; 0 if it hasn't.</param>
public sealed record ClockMark(long Proven, long Leapt);
