namespace Vantor.Engine;

/// <summary>
/// Tasks that can be awaited on the main thread. The code after the <c>await</c> runs there too, before the <c>Frame</c> methods
/// of all components.
/// </summary>
public static class Tasks
{
    private static readonly List<Waiting> _waiting = [];

    public static Task NextFrame(CancellationToken cancel = default)
    {
        var frame = Time.FrameCount;
        return Until(() => Time.FrameCount > frame, cancel);
    }

    /// <summary>Waits for a number of seconds in game time.</summary>
    public static Task Delay(float seconds)
    {
        var end = Time.Now + seconds;
        return Until(() => Time.Now >= end);
    }

    /// <summary>Waits until a condition is true. It is checked once per frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancel = default)
    {
        var waiting = new Waiting(condition, cancel);
        _waiting.Add(waiting);
        return waiting.Source.Task;
    }

    /// <summary>Lets a task run without awaiting it. Logs an exception, unless the task was cancelled.</summary>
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

    /// <summary>Checks what all tasks are waiting for. Called once per frame.</summary>
    internal static void Run()
    {
        var count = _waiting.Count;
        for (var i = 0; i < count; i++)
        {
            _waiting[i].Check();
        }
        _waiting.RemoveAll(static waiting => waiting.Source.Task.IsCompleted);
    }

    internal static void Reset() => _waiting.Clear();

    private sealed class Waiting(Func<bool> condition, CancellationToken cancel)
    {
        public readonly TaskCompletionSource Source = new();

        public void Check()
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
