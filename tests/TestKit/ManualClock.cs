namespace Vantor.Tests;

/// <summary>A clock that only advances when a test advances it. Only <see cref="Pass"/> fires its timers. One-time timers aren't supported.</summary>
public sealed class ManualClock : TimeProvider
{
    private readonly List<ManualTimer> _timers = [];
    private long _ticks = new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc).Ticks;
    /// <summary>Total ticks by which the clock was set back; negative if the clock was set ahead.</summary>
    private long _setBackTicks;

    /// <summary>The time in seconds since 1970.</summary>
    public long Seconds => GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The time zone that is set on the device.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => Interlocked.Read(ref _ticks) + _setBackTicks;

    public override DateTimeOffset GetUtcNow() => new(Interlocked.Read(ref _ticks), TimeSpan.Zero);

    /// <summary>Advances the clock. Each timer that has become due fires once, however much time passes.</summary>
    public void Pass(double seconds)
    {
        Interlocked.Add(ref _ticks, TimeSpan.FromSeconds(seconds).Ticks);
        foreach (var timer in _timers.ToArray())
        {
            timer.FireIfDue(GetTimestamp());
        }
    }

    /// <summary>Sets the device's clock ahead. Timestamps, which measure elapsed time, don't change.</summary>
    public void SetAhead(double seconds) => SetBack(-seconds);

    public void SetBack(double seconds)
    {
        var ticks = TimeSpan.FromSeconds(seconds).Ticks;
        _setBackTicks += ticks;
        Interlocked.Add(ref _ticks, -ticks);
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new ManualTimer(this, callback, state);
        timer.Change(dueTime, period);
        _timers.Add(timer);
        return timer;
    }

    private sealed class ManualTimer(ManualClock clock, TimerCallback callback, object? state) : ITimer
    {
        private long _due;
        private long _period;

        public void FireIfDue(long now)
        {
            if (now >= _due)
            {
                _due = now + _period;
                callback(state);
            }
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            (_due, _period) = (clock.GetTimestamp() + dueTime.Ticks, period.Ticks);
            return true;
        }

        public void Dispose() => clock._timers.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
