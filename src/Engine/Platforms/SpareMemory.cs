using System.Runtime.InteropServices;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Memory that the process holds and nobody uses. The garbage collector sees only the small objects behind which pictures, fonts and
/// buffers hang, so it would let them wait for a quarter of an hour; and the C library keeps most of what a page, a battle or the
/// sea has ever needed.
/// </summary>
public static partial class SpareMemory
{
    private const int _trimThreshold = -1;
    private const int _mapThreshold = -3;
    private const int _mostHeaps = -8;

    /// <summary>In bytes, of each heap: the next frame wants some.</summary>
    private const int _kept = 2 << 20;

    /// <summary>In seconds, from one collection to the next.</summary>
    private const double _pause = 30;

    /// <summary>In seconds. To hand back what lies free takes another thread a few milliseconds, so it happens more often, and in battles too.</summary>
    private const double _trimmingPause = 10;

    /// <summary>In seconds. What a collection has found is freed by then.</summary>
    private const double _freeing = 2;

    private static bool _isUnseen;
    private static double _due = _pause;
    private static double _trimmingDue = _pause;
    private static Task _trimming = Task.CompletedTask;

    /// <summary>
    /// Call it first of all: threads get heaps of their own, each with its gaps, unless told otherwise before there are many.
    /// The software renderer takes and frees megabytes in every frame, all in small pieces. To hand them back to the system each
    /// time would cost a third of the drawing thread's time, so they are kept; only whole pictures go back at once.
    /// </summary>
    public static void Prepare() => Ask(static () =>
    {
        Set(_mostHeaps, 2);
        Set(_trimThreshold, 64 << 20);
        Set(_mapThreshold, 1 << 20);
    });

    /// <summary>The screen is covered, or the player has paused: nobody minds that the next frame takes as long as three, and all that is spare goes.</summary>
    public static void GiveBackSoon() => _isUnseen = true;

    /// <summary>Once a frame. Whoever plays on and on gets a collection in the background now and then, which holds up no frame.</summary>
    /// <param name="isResting">Nothing new gathers, since nobody touches anything.</param>
    internal static void Watch(double clock, bool isResting, bool isBattle)
    {
        if (_isUnseen)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            (_isUnseen, _due) = (false, clock + _pause);
        }
        else if (isResting || clock < _trimmingDue)
        {
            return;
        }
        else if (!isBattle && clock >= _due)
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            _due = clock + _pause;
        }
        _trimmingDue = clock + _trimmingPause;
        if (_trimming.IsCompleted)
        {
            _trimming = Task.Run(static async () =>
            {
                await Task.Delay(TimeSpan.FromSeconds(_freeing));
                SKGraphics.PurgeResourceCache(); // unpacked pictures, which the graphics card has by now
                Ask(static () => Trim(_kept));
            });
        }
    }

    private static void Ask(Action change)
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }
        try
        {
            change();
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, with other habits.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
