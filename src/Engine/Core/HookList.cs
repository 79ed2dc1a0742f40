using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>The active components that have one of the three repeating hooks, in the order in which they run.</summary>
internal sealed class HookList
{
    private const int _kinds = 3;

    public static readonly HookList FixedStep = new(0, "FixedStep", static component => component.RunFixedStep());
    public static readonly HookList Frame = new(1, "Frame", static component => component.RunFrame());
    public static readonly HookList LateFrame = new(2, "LateFrame", static component => component.RunLateFrame());

    private static readonly HookList[] _all = [FixedStep, Frame, LateFrame];

    /// <summary>Which of the three hooks a type of component overrides.</summary>
    private static readonly ConcurrentDictionary<Type, bool[]> _overrides = new();

    /// <summary>Index of this list's hook in <see cref="Component.HookSlots"/>.</summary>
    private readonly int _kind;
    private readonly string _name;
    private readonly Action<Component> _run;

    /// <summary>
    /// The components by priority. A removed component leaves a null in its place until the next run, so that the order and the
    /// indexes in <see cref="Component.HookSlots"/> stay valid.
    /// </summary>
    private readonly SortedList<int, List<Component?>> _componentsByPriority = [];
    private bool _hasGaps;

    /// <summary>Number of calls of <see cref="Run"/> in progress; more than 1 if a hook runs another frame. The gaps must stay until it is 0.</summary>
    private int _running;

    private HookList(int kind, string name, Action<Component> run) => (_kind, _name, _run) = (kind, name, run);

    /// <summary>Adds a component to the lists of all hooks that it overrides.</summary>
    public static void AddAll(Component component)
    {
        var overrides = _overrides.GetOrAdd(component.GetType(), FindOverrides);
        for (var kind = 0; kind < _kinds; kind++)
        {
            if (overrides[kind])
            {
                _all[kind].Add(component);
            }
        }
    }

    /// <summary>Removes a component from all three lists.</summary>
    public static void RemoveAll(Component component)
    {
        foreach (var list in _all)
        {
            list.Remove(component);
        }
    }

    public static void Reset()
    {
        foreach (var list in _all)
        {
            list._componentsByPriority.Clear();
            list._running = 0;
        }
    }

    /// <summary>Runs the hook of every component, by priority. A component that is added meanwhile only runs if its priority comes later.</summary>
    public void Run()
    {
        if (_hasGaps && _running == 0)
        {
            RemoveGaps();
        }
        _running++;
        for (var i = 0; i < _componentsByPriority.Count; i++)
        {
            var (priority, list) = (_componentsByPriority.Keys[i], _componentsByPriority.Values[i]);
            var count = list.Count;
            for (var slot = 0; slot < count; slot++)
            {
                var component = list[slot];
                if ((object?)component != null)
                {
                    RunHook(component);
                }
            }
            i = _componentsByPriority.IndexOfKey(priority); // a priority that was added meanwhile may have changed the index
        }
        _running--;
    }

    private void RunHook(Component component)
    {
        try
        {
            component.StartOnce();
            if (component.IsActive) // its Started hook may have deactivated or destroyed it
            {
                _run(component);
            }
        }
        catch (Exception error)
        {
            Log.Error(error, component.DescribeForLog(_name));
        }
    }

    private void Add(Component component)
    {
        if (!_componentsByPriority.TryGetValue(component.Priority, out var list))
        {
            _componentsByPriority.Add(component.Priority, list = []);
        }
        component.HookSlots[_kind] = list.Count;
        list.Add(component);
    }

    private void Remove(Component component)
    {
        var slot = component.HookSlots[_kind];
        if (slot < 0)
        {
            return;
        }
        component.HookSlots[_kind] = -1;
        _componentsByPriority[component.Priority][slot] = null;
        _hasGaps = true;
    }

    private void RemoveGaps()
    {
        _hasGaps = false;
        foreach (var list in _componentsByPriority.Values)
        {
            var next = 0;
            for (var slot = 0; slot < list.Count; slot++)
            {
                var component = list[slot];
                if ((object?)component != null)
                {
                    component.HookSlots[_kind] = next;
                    list[next++] = component;
                }
            }
            list.RemoveRange(next, list.Count - next);
        }
    }

    private static bool[] FindOverrides(Type type)
    {
        const System.Reflection.BindingFlags flags = System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic;
        return [.. _all.Select(list => type.GetMethod(list._name, flags, [])!.DeclaringType != typeof(Component))];
    }
}
