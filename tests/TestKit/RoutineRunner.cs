using System.Collections;

namespace Vantor.Tests;

/// <summary>Runs routines to their end, for tests without a frame loop.</summary>
public static class RoutineRunner
{
    public static void Run(IEnumerator steps)
    {
        while (steps.MoveNext())
        {
            if (steps.Current is IEnumerator inner)
            {
                Run(inner);
            }
            else if (steps.Current is Wait wait)
            {
                TestWait.Until(() => wait.IsOver);
            }
        }
    }
}
