using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A clock that continues while the device sleeps. Users can't change it.</summary>
public static partial class BootClock
{
    /// <summary>The system's number for this clock on Linux and macOS. The normal counter stops during sleep there.</summary>
    private static readonly int _number = OperatingSystem.IsMacOS() ? 6 : 7;

    /// <summary>Milliseconds since the device was started, including the time in which it slept.</summary>
    public static long Milliseconds => !OperatingSystem.IsWindows() && ReadClock(_number, out var time) == 0
        ? (time.Seconds * 1000) + (time.Nanoseconds / 1_000_000)
        : Environment.TickCount64;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out ClockTime time);

    private record struct ClockTime(long Seconds, long Nanoseconds);
}
