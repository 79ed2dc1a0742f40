namespace Vantor.Engine;

/// <summary>The objects that will be destroyed at the end of the frame.</summary>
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
        // Destroying an object may add more objects to the queue, which are destroyed in the same loop.
        for (var i = 0; i < _queue.Count; i++)
        {
            EngineObject.DestroyNow(_queue[i]);
        }
        _queue.Clear();
    }

    public static void Reset() => _queue.Clear();
}
