using R3;

namespace Vantor.Engine;

/// <summary>Runs the work that observables of the library R3 do in every frame. They use <see cref="Frame"/> by default.</summary>
public sealed class FrameSteps : FrameProvider
{
    /// <summary>Runs just before the <c>Frame</c> methods of all components.</summary>
    public static readonly FrameSteps Frame = new();

    /// <summary>Runs after the frame was drawn.</summary>
    public static readonly FrameSteps EndOfFrame = new();

    private readonly List<IFrameRunnerWorkItem> _work = [];

    private FrameSteps()
    {
    }

    public override long GetFrameCount() => Time.FrameCount;

    public override void Register(IFrameRunnerWorkItem callback) => _work.Add(callback);

    internal void Run()
    {
        // Work that is added meanwhile starts in the next frame.
        var count = _work.Count;
        var next = 0;
        for (var i = 0; i < count; i++)
        {
            if (MoveNext(_work[i]))
            {
                _work[next++] = _work[i];
            }
        }
        _work.RemoveRange(next, count - next);
    }

    internal void Reset() => _work.Clear();

    /// <summary>Runs some work once. Returns false if it is over, or has failed.</summary>
    private static bool MoveNext(IFrameRunnerWorkItem work)
    {
        try
        {
            return work.MoveNext(Time.FrameCount);
        }
        catch (Exception error)
        {
            Log.Error(error, "per-frame work");
            return false;
        }
    }
}
