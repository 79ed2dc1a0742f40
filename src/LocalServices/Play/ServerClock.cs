using System.Text.Json.Serialization;

namespace Vantor.LocalServices;

/// <summary>
/// The clock for all times in messages: UTC, moved by the server's time zone. If the device's clock is set back, this clock runs on evenly, so that no
/// player has to wait longer and no day is repeated.
/// </summary>
/// <remarks>
/// There is one exception: if the device's clock was more than a week ahead and has been corrected, this clock can go back when the server restarts.
/// </remarks>
/// <param name="state">The clock's state when it was last saved; null at the first start.</param>
public sealed class ServerClock(TimeProvider deviceClock, ClockState? state = null)
{
    /// <summary>Hours that the clock is ahead of UTC.</summary>
    public const int TimeZone = 0;

    public const long SecondsADay = 86_400;
    public const int SecondsAnHour = 3600;

    /// <summary>The device's clock stays trusted if it jumps ahead by at most this time, because the device may have been off.</summary>
    private static readonly TimeSpan _maxTrustedStep = TimeSpan.FromDays(7);

    /// <summary>How long the device's clock must run without another jump until it is trusted again.</summary>
    private static readonly TimeSpan _acceptanceTime = TimeSpan.FromHours(12);

    /// <summary>If more time than this seems to have passed since a jump, the device's clock has jumped again.</summary>
    private static readonly TimeSpan _maxTimeSinceJump = TimeSpan.FromDays(30);

    private readonly Lock _gate = new();

    /// <summary>The clock's time when it was last read.</summary>
    private DateTimeOffset _current;

    /// <summary>A time that had certainly passed when the clock was last read, even if the device's clock was wrong.</summary>
    private DateTimeOffset _trusted = state == null ? deviceClock.GetUtcNow() : DateTimeOffset.FromUnixTimeSeconds(state.Trusted);

    /// <summary>The time to which the device's clock has jumped; null while the clock is trusted.</summary>
    private DateTimeOffset? _jumpedTo = state is { JumpedTo: not 0 } ? DateTimeOffset.FromUnixTimeSeconds(state.JumpedTo) : null;

    /// <summary>The device's stopwatch when the clock was last read. It runs evenly, even if the device's clock is changed.</summary>
    private long _stamp = deviceClock.GetTimestamp();

    /// <summary>The current time, in milliseconds since 1970 in the server's time zone.</summary>
    public long Milliseconds => ReadTimes().Current.AddHours(TimeZone).ToUnixTimeMilliseconds();

    /// <summary>The current time, in seconds since 1970 in the server's time zone.</summary>
    public long Seconds => Milliseconds / 1000;

    /// <summary>
    /// The latest time that is certain to have been reached, even if the device's clock is wrong. Use it before deleting anything for good.
    /// </summary>
    public long TrustedSeconds => ReadTimes().Trusted.AddHours(TimeZone).ToUnixTimeSeconds();

    /// <summary>The clock's state, to be saved for the next start.</summary>
    public ClockState State => new(ReadTimes().Trusted.ToUnixTimeSeconds(), _jumpedTo?.ToUnixTimeSeconds() ?? 0);

    /// <summary>The number of the current day.</summary>
    public long Today => DayOf(Seconds);

    /// <summary>The next midnight, in seconds of this clock.</summary>
    public long Tomorrow => (Today + 1) * SecondsADay;

    /// <summary>Returns the number of the day for a time of this clock, in seconds.</summary>
    public static long DayOf(long time) => time / SecondsADay;

    /// <summary>
    /// Whether a day that ends at this time is over. An end after tomorrow counts as over, too: it was set while the device's clock was wrong.
    /// </summary>
    public bool IsOver(long end) => end <= Seconds || end > Tomorrow + SecondsADay;

    /// <summary>
    /// Returns a saved time, but at most the current time plus <paramref name="plusSeconds"/>. A later time was saved while the device's clock was
    /// ahead.
    /// </summary>
    /// <param name="plusSeconds">Seconds from now to the latest possible time; 0 for the time of something that has already happened.</param>
    public long LimitToNow(long time, long plusSeconds = 0) => Math.Min(time, Seconds + plusSeconds);

    /// <inheritdoc cref="LimitToNow(long, long)"/>
    public ulong LimitToNow(ulong time, long plusSeconds = 0) => Math.Min(time, (ulong)(Seconds + plusSeconds));

    /// <summary>Converts a time of this clock into the time zone that is set on the device.</summary>
    public DateTimeOffset ToDeviceTime(long seconds) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds).AddHours(-TimeZone), deviceClock.LocalTimeZone);

    /// <summary>Starts a timer that executes an action regularly, on another thread.</summary>
    public ITimer Every(TimeSpan period, Action action) => deviceClock.CreateTimer(_ => action(), null, period, period);

    /// <summary>Updates and returns the clock's time, and the time that is certain to have been reached.</summary>
    private (DateTimeOffset Current, DateTimeOffset Trusted) ReadTimes()
    {
        lock (_gate)
        {
            var (now, stamp) = (deviceClock.GetUtcNow(), deviceClock.GetTimestamp());
            var passed = deviceClock.GetElapsedTime(_stamp, stamp);
            _stamp = stamp;
            _current += passed;
            _trusted += passed;
            var isPlausible = now >= _trusted && now - _trusted <= _maxTrustedStep;
            var sinceJump = now - _jumpedTo;
            var hasRunOnSinceJump = sinceJump >= _acceptanceTime && sinceJump <= _maxTimeSinceJump;
            var hasJumpedAgain = sinceJump < TimeSpan.Zero || sinceJump > _maxTimeSinceJump;
            if (isPlausible || hasRunOnSinceJump)
            {
                (_trusted, _jumpedTo) = (now, null); // the device's clock is trusted
            }
            else if (_jumpedTo == null || hasJumpedAgain)
            {
                _jumpedTo = now; // from now on, the device's clock must run for some hours without a jump until it is trusted
            }
            _current = Max(_current, Max(now, _trusted)); // never goes back before a restart
            return (_current, _trusted);
        }

        static DateTimeOffset Max(DateTimeOffset one, DateTimeOffset other) => one > other ? one : other;
    }
}

/// <summary>
/// The clock's saved state, with JSON names from earlier versions. After a restart, the clock is never behind <paramref name="Trusted"/>.
/// </summary>
/// <param name="Trusted">The latest time that is certain to have been reached, in seconds of UTC.</param>
/// <param name="JumpedTo">The time to which the device's clock has jumped, in seconds of UTC; 0 while the clock is trusted.</param>
public sealed record ClockState([property: JsonPropertyName("Proven")] long Trusted, [property: JsonPropertyName("Leapt")] long JumpedTo);
