using System.Reflection;

namespace Vantor.Engine;

/// <summary>Systems that run together, in the order in which they were added.</summary>
public sealed class SystemGroup(EntityWorld world)
{
    /// <summary>With their steps, so that a run allocates nothing.</summary>
    private readonly List<(ISystem System, Action Run)> _members = [];
    private readonly List<object> _shared = [];
    private bool _hasFields;

    /// <summary>Otherwise a run does nothing.</summary>
    public bool IsActive { get; set; } = true;

    public SystemGroup Add(ISystem system)
    {
        _members.Add((system, system.Run));
        return this;
    }

    /// <summary>Every system with a field of this object's type gets it.</summary>
    public SystemGroup Inject(object shared)
    {
        _shared.Add(shared);
        return this;
    }

    /// <param name="name">Of the system's class.</param>
    public ISystem? Find(string name) => _members.Find(member => member.System.GetType().Name == name).System;

    /// <summary>Fills the systems' fields; <see cref="Init"/> does it too if nobody has.</summary>
    public void FillFields()
    {
        _hasFields = true;
        foreach (var member in _members)
        {
            FillFields(member.System);
        }
    }

    public void Init()
    {
        if (!_hasFields)
        {
            FillFields();
        }
        foreach (var member in _members)
        {
            Guard(member.System, member.System.Init, nameof(Init));
        }
    }

    public void Run()
    {
        for (var i = 0; i < _members.Count && IsActive; i++)
        {
            Guard(_members[i].System, _members[i].Run, nameof(Run));
        }
    }

    /// <summary>The last added goes first.</summary>
    public void Destroy()
    {
        for (var i = _members.Count - 1; i >= 0; i--)
        {
            Guard(_members[i].System, _members[i].System.Destroy, nameof(Destroy));
        }
        _members.Clear();
    }

    private static void Guard(ISystem system, Action step, string name)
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
                var value = field.FieldType == typeof(EntityWorld) ? world
                    : field.FieldType.IsSubclassOf(typeof(EntityFilter)) ? world.Filter(field.FieldType)
                    : field.FieldType == typeof(object) ? null
                    : _shared.Find(field.FieldType.IsInstanceOfType);
                if (value != null)
                {
                    field.SetValue(system, value);
                }
            }
        }
    }
}
