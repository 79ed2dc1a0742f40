namespace Vantor.Engine;

/// <summary>What <c>await</c> can wait for on the main thread; it resumes at the per-frame step.</summary>
public static class Tasks
{
    private static readonly List<Waiting> _waiting = [];

    public static Task NextFrame(CancellationToken cancel = default)
    {
        var frame = Time.FrameCount;
        return Until(() => Time.FrameCount > frame, cancel);
    }

    /// <summary>Game time.</summary>
    public static Task Delay(float seconds, CancellationToken cancel = default)
    {
        var end = Time.Now + seconds;
        return Until(() => Time.Now >= end, cancel);
    }

    /// <summary>Asked once a frame, from the next one on.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancel = default)
    {
        var waiting = new Waiting(condition, cancel);
        _waiting.Add(waiting);
        return waiting.Source.Task;
    }

    /// <summary>Ends only by cancellation.</summary>
    public static Task Never(CancellationToken cancel) => Until(static () => false, cancel);

    /// <summary>Lets a task run by itself. Its error is logged; a cancellation is none.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Error(error, "task");
        }
    }

    internal static void Run()
    {
        var count = _waiting.Count;
        for (var i = 0; i < count; i++)
        {
            _waiting[i].Ask();
        }
        _waiting.RemoveAll(static waiting => waiting.Source.Task.IsCompleted);
    }

    internal static void Reset() => _waiting.Clear();

    private sealed class Waiting(Func<bool> condition, CancellationToken cancel)
    {
        public readonly TaskCompletionSource Source = new();

        public void Ask()
        {
            try
            {
                if (cancel.IsCancellationRequested)
                {
                    Source.TrySetCanceled(cancel);
                }
                else if (condition())
                {
                    Source.TrySetResult();
                }
            }
            catch (Exception error)
            {
                Source.TrySetException(error);
            }
        }
    }
}
