using System.Collections;

namespace Vantor.Engine;

/// <summary>
/// A task that runs in steps. Its iterator yields what it waits for: null for the next frame, a <see cref="Wait"/>, another
/// routine, or an iterator to run first. The routine continues when the wait is over.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _iterators = new();
    private object? _waitsFor;
    private bool _isRunning;

    internal Routine(Component component, IEnumerator iterator)
    {
        Component = component;
        _iterators.Push(iterator);
    }

    public bool IsDone { get; private set; }

    /// <summary>The component that has started the routine.</summary>
    internal Component Component { get; }

    /// <summary>The phase of the frame in which the routine continues.</summary>
    internal WaitPhase Phase { get; private set; }

    /// <summary>Number of the frame in which the routine last ran. A routine that waits for the next frame must not run twice in one frame.</summary>
    internal int LastFrame { get; private set; }

    /// <summary>Ends the routine at its current step, and runs its <c>finally</c> blocks. Does nothing if it has already ended.</summary>
    public void Stop()
    {
        if (IsDone)
        {
            return;
        }
        IsDone = true;
        Component.Owner.RemoveRoutine(this);
        if (!_isRunning)
        {
            EndIterators();
        }
    }

    private bool IsDue => _waitsFor switch
    {
        Wait wait => wait.IsOver,
        Routine routine => routine.IsDone,
        _ => true,
    };

    /// <summary>Runs the routine up to its next wait. Does nothing if the current wait isn't over.</summary>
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
                var iterator = _iterators.Peek();
                if (!iterator.MoveNext())
                {
                    _iterators.Pop();
                    if (_iterators.Count == 0)
                    {
                        Stop();
                    }
                    continue;
                }
                if (iterator.Current is IEnumerator inner)
                {
                    _iterators.Push(inner);
                    continue;
                }
                _waitsFor = iterator.Current;
                Phase = (_waitsFor as Wait)?.Phase ?? WaitPhase.Frame;
                return;
            }
        }
        catch (Exception error)
        {
            Log.Error(error, Component.DescribeForLog("routine"));
            Stop();
        }
        finally
        {
            _isRunning = false;
            if (IsDone)
            {
                EndIterators();
            }
        }
    }

    /// <summary>Runs the <c>finally</c> blocks of the iterators that haven't finished.</summary>
    private void EndIterators()
    {
        while (_iterators.TryPop(out var iterator))
        {
            try
            {
                (iterator as IDisposable)?.Dispose();
            }
            catch (Exception error)
            {
                Log.Error(error, Component.DescribeForLog("routine"));
            }
        }
    }
}
