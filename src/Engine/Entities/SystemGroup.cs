using System.Reflection;

namespace Vantor.Engine;

/// <summary>Systems that run together, in the order in which they were added.</summary>
public sealed partial class SystemGroup(EntityWorld world)
{
    /// <summary>The systems, each with a delegate of its Run method, so that a run allocates nothing.</summary>
    private readonly List<(ISystem System, Action Run)> _members = [];
    private readonly List<object> _shared = [];
    private bool _areSystemFieldsSet;

    /// <summary>Whether the group runs its systems. If it becomes false during a run, the remaining systems are skipped.</summary>
    public bool IsActive { get; set; } = true;

    public SystemGroup Add(ISystem system)
    {
        _members.Add((system, system.Run));
        return this;
    }

    /// <summary>Adds an object for all systems that have an <see cref="InjectedAttribute"/> field of the object's type.</summary>
    public SystemGroup Inject(object shared)
    {
        _shared.Add(shared);
        return this;
    }

    /// <summary>
    /// Sets the <see cref="InjectedAttribute"/> fields of all systems. <see cref="Init"/> calls this method unless it was called before.
    /// </summary>
    public void FillFields()
    {
        _areSystemFieldsSet = true;
        foreach (var member in _members)
        {
            FillFields(member.System);
        }
    }

    public void Init()
    {
        if (!_areSystemFieldsSet)
        {
            FillFields();
        }
        foreach (var member in _members)
        {
            CallSystem(member.System, member.System.Init, nameof(Init));
        }
    }

    public void Run()
    {
        for (var i = 0; i < _members.Count && IsActive; i++)
        {
            CallSystem(_members[i].System, _members[i].Run, nameof(Run));
        }
    }

    /// <summary>Destroys all systems, in the reverse order of their addition.</summary>
    public void Destroy()
    {
        for (var i = _members.Count - 1; i >= 0; i--)
        {
            CallSystem(_members[i].System, _members[i].System.Destroy, nameof(Destroy));
        }
        _members.Clear();
    }

    /// <summary>Calls a method of a system. If it throws an exception, logs the exception.</summary>
    private static void CallSystem(ISystem system, Action step, string name)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{system.GetType().Name}.{name}");
        }
    }

    private void FillFields(ISystem system)
    {
        const BindingFlags declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = system.GetType(); type != null && type != typeof(object); type = type.BaseType)
        {
            foreach (var field in type.GetFields(declared))
            {
                if (field.IsDefined(typeof(InjectedAttribute)) && FindValue(field.FieldType) is { } value)
                {
                    field.SetValue(system, value);
                }
            }
        }
    }

    /// <summary>Returns the filter or shared object for a field of this type; null if there is no such object.</summary>
    private object? FindValue(Type type) => type.IsSubclassOf(typeof(EntityFilter)) ? world.Filter(type) : _shared.Find(type.IsInstanceOfType);
}
