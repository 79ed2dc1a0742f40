using System.Collections;

namespace Vantor.Engine;

/// <summary>Holds all running routines, and resumes each in the phase of the frame for which it waits.</summary>
internal static class Routines
{
    private static readonly List<Routine> _running = [];

    public static Routine Start(Component component, IEnumerator steps)
    {
        var routine = new Routine(component, steps);
        if (component == null || !component.Owner.ActiveInHierarchy)
        {
            throw new InvalidOperationException($"{component!.DescribeForLog("routine")} can't start, because the object isn't active.");
        }
        component.Owner.AddRoutine(routine); // so that the object can stop it
        routine.Step();
        if (!routine.IsDone)
        {
            _running.Add(routine);
        }
        return routine;
    }

    public static void Run(WaitPhase phase)
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            // A wait for the next frame ends in a later frame. Waits for other phases may end in the same frame.
            var mayRun = phase != WaitPhase.Frame || routine.LastFrame < Time.FrameCount;
            if (!routine.IsDone && routine.Phase == phase && mayRun)
            {
                routine.Step();
            }
        }
        if (phase == WaitPhase.EndOfFrame)
        {
            _running.RemoveAll(static routine => routine.IsDone);
        }
    }

    /// <summary>Whether any routine waits for this phase of the frame.</summary>
    public static bool IsAwaited(WaitPhase phase)
    {
        foreach (var routine in _running)
        {
            if (!routine.IsDone && routine.Phase == phase)
            {
                return true;
            }
        }
        return false;
    }

    public static void Reset() => _running.Clear();
}
