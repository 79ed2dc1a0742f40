namespace GameUtils;

/// <summary>
/// Whatever exists once a process says here how it is forgotten, so that a test begins as a new process would. The game
/// itself never forgets anything.
/// </summary>
public static class ProcessWide
{
    private static readonly Lock _lock = new();
    private static readonly List<Action> _resets = [];

    /// <summary>Called by what has just come into being, once for each time.</summary>
    public static void OnForget(Action reset)
    {
        lock (_lock)
        {
            _resets.Add(reset);
        }
    }

    /// <summary>Forgets all of it, the youngest first.</summary>
    public static void Forget()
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
