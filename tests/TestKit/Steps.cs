using System.Collections;

namespace Vantor.Tests;

/// <summary>Runs a routine to its end at once, for tests that have no frames to run it in.</summary>
public static class Steps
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
                Patience.Until(() => wait.IsOver);
            }
        }
    }
}
