namespace Vantor.Engine;

/// <summary>Active components whose Started hook hasn't been called yet. This hook must run before their per-frame hooks.</summary>
internal static class StartQueue
{
    private static readonly List<Component> _waiting = [];

    public static void Add(Component component) => _waiting.Add(component);

    public static void Run()
    {
        for (var i = 0; i < _waiting.Count; i++)
        {
            if (_waiting[i] != null)
            {
                _waiting[i].StartOnce();
            }
        }
        _waiting.Clear();
    }

    public static void Reset() => _waiting.Clear();
}
