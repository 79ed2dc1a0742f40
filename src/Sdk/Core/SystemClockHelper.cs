namespace Vantor.SDK;

/// <summary>The device's clocks. Tests put their own in place of them.</summary>
public static class SystemClockHelper
{
    public static readonly TimeProvider Usual = new DeviceClock();

    public static TimeProvider Clock { get; set; } = Usual;

    /// <summary>Since 1970.</summary>
    public static long CurrentTimeMillis => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Since the device was started. Nobody can set this clock, and it goes on while the device sleeps.</summary>
    public static long ElapsedRealtime => (long)(Clock.GetTimestamp() * 1000.0 / Clock.TimestampFrequency);

    private sealed class DeviceClock : TimeProvider
    {
        private const string _uptime = "/proc/uptime";

        public override long TimestampFrequency => 1000;

        /// <summary>The usual counter of Linux stands still while the machine sleeps.</summary>
        public override long GetTimestamp() =>
            OperatingSystem.IsLinux() && File.Exists(_uptime) && double.TryParse(File.ReadAllText(_uptime).Split(' ')[0], out var seconds)
                ? (long)(seconds * 1000)
                : Environment.TickCount64;
    }
}
