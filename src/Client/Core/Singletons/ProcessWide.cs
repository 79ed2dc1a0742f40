namespace GameUtils;

/// <summary>Collects reset actions for all state that exists once per process, so that each test starts like a new process.</summary>
public static class ProcessWide
{
    private static readonly Lock _lock = new();
    private static readonly List<Action> _resets = [];

    /// <summary>Adds an action that resets static state between two tests. It runs once, so add it each time the state is created.</summary>
    public static void AddReset(Action reset)
    {
        lock (_lock)
        {
            _resets.Add(reset);
        }
    }

    /// <summary>Runs and removes all reset actions, the latest first.</summary>
    public static void RunResets()
    {
        lock (_lock)
        {
            for (var i = _resets.Count - 1; i >= 0; i--)
            {
                _resets[i]();
            }
            _resets.Clear();
        }
    }
}
