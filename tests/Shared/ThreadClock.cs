using System.Runtime.InteropServices;

namespace Vantor.Tests;

/// <summary>Measures the CPU time of the current thread, so that a busy device doesn't distort the result.</summary>
internal static partial class ThreadClock
{
    /// <summary>Linux's number for the clock with the CPU time of the calling thread.</summary>
    private const int _threadClockId = 3;

    public static double Milliseconds => GetTime(_threadClockId, out var time) == 0
        ? (time.Seconds * 1000) + (time.Nanoseconds / 1e6)
        : throw new PlatformNotSupportedException("This needs Linux.");

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Moment
    {
        public readonly long Seconds;
        public readonly long Nanoseconds;
    }
}
