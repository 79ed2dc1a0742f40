namespace Vantor.Engine;

/// <summary>What waits for the end of the frame to be destroyed.</summary>
internal static class Destruction
{
    private static readonly List<EngineObject> _queue = [];

    public static void Queue(EngineObject? target)
    {
        if (target != null)
        {
            _queue.Add(target);
        }
    }

    public static void Run()
    {
        // Destroying may queue more; those go in the same pass.
        for (var i = 0; i < _queue.Count; i++)
        {
            EngineObject.DestroyNow(_queue[i]);
        }
        _queue.Clear();
    }

    public static void Reset() => _queue.Clear();
}
