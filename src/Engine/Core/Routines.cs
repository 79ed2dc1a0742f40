using System.Collections;

namespace Vantor.Engine;

/// <summary>All running routines, resumed at their place in the frame.</summary>
internal static class Routines
{
    private static readonly List<Routine> _running = [];

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner == null || !owner.Owner.ActiveInHierarchy)
        {
            throw new InvalidOperationException("A routine needs an object that is active.");
        }
        owner.Owner.Remember(routine);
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
            // A frame's wait lasts until a later frame; the end of the frame may be this one's.
            var rested = phase != WaitPhase.Frame || routine.LastFrame < Time.FrameCount;
            if (!routine.IsDone && routine.Phase == phase && rested)
            {
                routine.Step();
            }
        }
        if (phase == WaitPhase.EndOfFrame)
        {
            _running.RemoveAll(static routine => routine.IsDone);
        }
    }

    /// <summary>Some routine waits for this moment.</summary>
    public static bool Await(WaitPhase phase)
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
