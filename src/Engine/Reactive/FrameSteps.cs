using R3;

namespace Vantor.Engine;

/// <summary>
/// Lets observables count frames: their work runs at one place of the frame. <c>Observable.EveryUpdate()</c>,
/// <c>TimerFrame</c>, <c>EveryValueChanged</c> and their like use the per-frame step unless told otherwise.
/// </summary>
public sealed class FrameSteps : FrameProvider
{
    public static readonly FrameSteps Frame = new();
    public static readonly FrameSteps EndOfFrame = new();

    private readonly List<IFrameRunnerWorkItem> _work = [];

    private FrameSteps()
    {
    }

    public override long GetFrameCount() => Time.FrameCount;

    public override void Register(IFrameRunnerWorkItem callback) => _work.Add(callback);

    internal void Run()
    {
        // What is added meanwhile begins with the next frame.
        var count = _work.Count;
        var next = 0;
        for (var i = 0; i < count; i++)
        {
            if (Continues(_work[i]))
            {
                _work[next++] = _work[i];
            }
        }
        _work.RemoveRange(next, count - next);
    }

    internal void Reset() => _work.Clear();

    private static bool Continues(IFrameRunnerWorkItem work)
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
