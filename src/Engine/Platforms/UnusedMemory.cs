using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Returns unused memory to the system, mostly that of pictures, fonts and buffers. The garbage collector sees only the small
/// objects that own this memory, and would free them too late. The C library would keep the freed memory for later.
/// </summary>
public static partial class UnusedMemory
{
    // The C library's numbers for its options. Each summary says what the option sets.

    /// <summary>Number of free bytes that a heap can have at its end before they are returned to the system.</summary>
    private const int _trimThresholdOption = -1;

    /// <summary>Size in bytes from which a piece of memory is outside of the heaps, and returned as soon as it is free.</summary>
    private const int _mapThresholdOption = -3;

    /// <summary>Maximum number of heaps, which all threads share.</summary>
    private const int _maxHeapsOption = -8;

    /// <summary>Free bytes that the main heap keeps at its end, since the next frame needs some.</summary>
    private const int _heapReserveBytes = 2 << 20;

    /// <summary>Seconds after which garbage is collected again, except in battles and while the player is idle.</summary>
    private const double _collectionInterval = 30;

    /// <summary>
    /// Seconds after which free memory is returned to the system again, also in battles, because this only takes a few milliseconds on another thread.
    /// </summary>
    private const double _trimmingInterval = 10;

    /// <summary>Seconds to wait after a garbage collection, until finalizers have freed the memory of the collected objects.</summary>
    private const double _trimmingDelay = 2;

    /// <summary>Whether <see cref="ReturnSoon"/> was called in this frame.</summary>
    private static bool _isReturnRequested;
    private static double _collectionDue = _collectionInterval;
    private static double _trimmingDue = _collectionInterval;
    private static Task _trimming = Task.CompletedTask;

    /// <summary>
    /// Configures the memory of the C library. Must be called before anything else: otherwise each new thread gets a heap of its own. Small pieces of
    /// memory are kept, because the software renderer needs megabytes of them in every frame.
    /// </summary>
    public static void Prepare() => CallLibrary(static () =>
    {
        SetOption(_maxHeapsOption, 2);
        SetOption(_trimThresholdOption, 64 << 20);
        SetOption(_mapThresholdOption, 1 << 20);
    });

    /// <summary>
    /// Returns all unused memory after this frame. Call it when the screen is covered or the player has paused, since the next
    /// frame takes three times as long.
    /// </summary>
    public static void ReturnSoon() => _isReturnRequested = true;

    /// <summary>Called once per frame. Collects garbage now if <see cref="ReturnSoon"/> was called, and from time to time in the background.</summary>
    /// <param name="isResting">Whether the player is idle outside of a battle, so that there is no new garbage.</param>
    internal static void Update(double clock, bool isResting, bool isBattle)
    {
        if (_isReturnRequested)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            (_isReturnRequested, _collectionDue) = (false, clock + _collectionInterval);
        }
        else if (isResting || clock < _trimmingDue)
        {
            return;
        }
        else if (!isBattle && clock >= _collectionDue)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            _collectionDue = clock + _collectionInterval;
        }
        _trimmingDue = clock + _trimmingInterval;
        if (_trimming.IsCompleted)
        {
            _trimming = Task.Run(static async () =>
            {
                await Task.Delay(TimeSpan.FromSeconds(_trimmingDelay));
                SKGraphics.PurgeResourceCache(); // decoded pictures, which are on the graphics card by now
                CallLibrary(static () => Trim(_heapReserveBytes));
            });
        }
    }

    /// <summary>Calls functions of the C library, if the system has them.</summary>
    private static void CallLibrary(Action call)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }
        try
        {
            call();
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries don't have these functions.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
