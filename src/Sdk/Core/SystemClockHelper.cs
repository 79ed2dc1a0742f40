using System.Runtime.InteropServices;

namespace Vantor.SDK;

/// <summary>The device's clocks, which tests can replace.</summary>
public static partial class SystemClockHelper
{
    public static readonly TimeProvider DefaultClock = new DeviceClock();

    public static TimeProvider Clock { get; set; } = DefaultClock;

    /// <summary>The current time in milliseconds since 1970.</summary>
    public static long CurrentTimeMillis => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Milliseconds since the device was started, including the time in which it slept. Users can't change this clock.</summary>
    public static long ElapsedRealtime => (long)(Clock.GetTimestamp() * 1000.0 / Clock.TimestampFrequency);

    private sealed partial class DeviceClock : TimeProvider
    {
        /// <summary>The number of the clock on Linux that continues during sleep. The normal counter stops then.</summary>
        private const int _bootClock = 7;

        public override long TimestampFrequency => 1000;

        public override long GetTimestamp() => OperatingSystem.IsLinux() && ReadClock(_bootClock, out var time) == 0
            ? (time.Seconds * 1000) + (time.Nanoseconds / 1_000_000)
            : Environment.TickCount64;

        [LibraryImport("libc", EntryPoint = "clock_gettime")]
        private static partial int ReadClock(int clock, out ClockTime time);

        private record struct ClockTime(long Seconds, long Nanoseconds);
    }
}
