namespace Vantor.Engine;

/// <summary>
/// Timers that follow real time. They run their callbacks on the main thread, before the <c>Frame</c> methods of all components.
/// <c>Observable.Timer</c> and <c>Observable.Interval</c> use them.
/// </summary>
internal sealed class RealTimers : TimeProvider
{
    public static readonly RealTimers Instance = new();

    private readonly List<Timer> _timers = [];

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(Time.RealNow * TimeSpan.TicksPerSecond);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(callback, state);
        timer.Change(dueTime, period);
        _timers.Add(timer);
        return timer;
    }

    /// <summary>Runs the callbacks that are due. Called once per frame.</summary>
    public void Run()
    {
        var count = _timers.Count;
        var next = 0;
        for (var i = 0; i < count; i++)
        {
            _timers[i].Tick();
            if (!_timers[i].IsDisposed)
            {
                _timers[next++] = _timers[i];
            }
        }
        _timers.RemoveRange(next, count - next);
    }

    public void Reset() => _timers.Clear();

    private sealed class Timer(TimerCallback callback, object? state) : ITimer
    {
        /// <summary>The time of the next callback; infinite if there is none.</summary>
        private double _due = double.PositiveInfinity;

        /// <summary>Seconds between two callbacks; 0 for a single one.</summary>
        private double _period;

        public bool IsDisposed { get; private set; }

        /// <summary>Runs the callback if it is due.</summary>
        public void Tick()
        {
            if (IsDisposed || Time.RealNow < _due)
            {
                return;
            }
            // A timer ticks at most once per frame. After a long frame, missed ticks are skipped.
            var missed = _period > 0 ? Math.Floor((Time.RealNow - _due) / _period) : 0;
            _due = _period > 0 ? _due + ((missed + 1) * _period) : double.PositiveInfinity;
            try
            {
                callback(state);
            }
            catch (Exception error)
            {
                Log.Error(error, "timer");
            }
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            _due = dueTime < TimeSpan.Zero ? double.PositiveInfinity : Time.RealNow + dueTime.TotalSeconds;
            _period = Math.Max(period.TotalSeconds, 0);
            return !IsDisposed;
        }

        public void Dispose() => IsDisposed = true;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
