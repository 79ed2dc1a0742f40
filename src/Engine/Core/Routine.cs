using System.Collections;

namespace Vantor.Engine;

/// <summary>
/// A task in steps: an iterator that yields what it waits for (null for the next frame, a <see cref="Wait"/>, another
/// routine, or an iterator to run first) and is resumed when that is over.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = new();
    private object? _waitsFor;
    private bool _isRunning;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    internal WaitPhase Phase { get; private set; }

    /// <summary>The frame in which the routine last ran: it never runs twice for one wait of a frame.</summary>
    internal int LastFrame { get; private set; }

    /// <summary>Ends the routine where it stands; its <c>finally</c> blocks run. Harmless when it has ended.</summary>
    public void Stop()
    {
        if (IsDone)
        {
            return;
        }
        IsDone = true;
        Owner.Owner.Forget(this);
        if (!_isRunning)
        {
            EndSteps();
        }
    }

    private bool IsDue => _waitsFor switch
    {
        Wait wait => wait.IsOver,
        Routine routine => routine.IsDone,
        _ => true,
    };

    /// <summary>Runs up to the next wait, if the present one is over.</summary>
    internal void Step()
    {
        try
        {
            if (!IsDue)
            {
                return;
            }
            LastFrame = Time.FrameCount;
            _isRunning = true;
            while (!IsDone)
            {
                var steps = _steps.Peek();
                if (!steps.MoveNext())
                {
                    _steps.Pop();
                    if (_steps.Count == 0)
                    {
                        Stop();
                    }
                    continue;
                }
                if (steps.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                    continue;
                }
                _waitsFor = steps.Current;
                Phase = (_waitsFor as Wait)?.Phase ?? WaitPhase.Frame;
                return;
            }
        }
        catch (Exception error)
        {
            Log.Error(error, Owner.Place("routine"));
            Stop();
        }
        finally
        {
            _isRunning = false;
            if (IsDone)
            {
                EndSteps();
            }
        }
    }

    private void EndSteps()
    {
        while (_steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception error)
            {
                Log.Error(error, Owner.Place("routine"));
            }
        }
    }
}
