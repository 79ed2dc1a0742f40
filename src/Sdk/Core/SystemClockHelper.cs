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
        private const string _uptime = "/proc/uptime";

        public override long TimestampFrequency => 1000;

        /// <summary>Returns the milliseconds since the start. On Linux, they are in a file: the normal counter stops during sleep.</summary>
        public override long GetTimestamp() =>
            OperatingSystem.IsLinux() && File.Exists(_uptime) && double.TryParse(File.ReadAllText(_uptime).Split(' ')[0], out var seconds)
                ? (long)(seconds * 1000)
                : Environment.TickCount64;
    }
}
