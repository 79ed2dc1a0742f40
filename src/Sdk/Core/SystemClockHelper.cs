namespace Vantor.SDK;

/// <summary>The device's clocks, which tests can replace.</summary>
public static class SystemClockHelper
{
    public static readonly TimeProvider DefaultClock = new DeviceClock();

    public static TimeProvider Clock { get; set; } = DefaultClock;

    /// <summary>The current time in milliseconds since 1970.</summary>
    public static long CurrentTimeMillis => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Milliseconds since the device was started, including the time in which it slept. Users can't change this clock.</summary>
    public static long ElapsedRealtime => (long)(Clock.GetTimestamp() * 1000.0 / Clock.TimestampFrequency);

    private sealed class DeviceClock : TimeProvider
    {
        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => BootClock.Milliseconds;
    }
}
