using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>Runs work from other threads, and the code after an <c>await</c>, in the frame loop.</summary>
public sealed class MainThread : SynchronizationContext
{
    private static readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _queue = new();
    private static MainThread? _context;

    /// <summary>Runs an action on the main thread, in the current frame or the next one. Can be called on any thread.</summary>
    public static void Post(Action action) => _queue.Enqueue((static call => ((Action)call!)(), action));

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>Makes code after an <c>await</c> on this thread continue in the frame loop.</summary>
    internal static void Install() => SetSynchronizationContext(_context = new MainThread());

    /// <summary>Runs the work that was posted before this call.</summary>
    internal static void Run()
    {
        // Work that is posted during this loop stays in the queue until the next frame.
        for (var count = _queue.Count; count > 0 && _queue.TryDequeue(out var next); count--)
        {
            try
            {
                next.Call(next.State);
            }
            catch (Exception error)
            {
                Log.Error(error, "posted work");
            }
        }
    }

    internal static void Reset()
    {
        _queue.Clear();
        if (Current == _context)
        {
            SetSynchronizationContext(null);
        }
    }
}
