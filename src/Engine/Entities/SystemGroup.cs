using System.Reflection;

namespace Vantor.Engine;

/// <summary>Systems that run together, in the order in which they were added.</summary>
public sealed class SystemGroup(EntityWorld world)
{
    private readonly List<Member> _members = [];
    private readonly List<object> _shared = [];
    private bool _hasFields;

    public IEnumerable<ISystem> Systems => _members.Select(static member => member.System);

    /// <param name="name">By which the system can be found and switched.</param>
    public SystemGroup Add(ISystem system, string name = "")
    {
        _members.Add(new Member(system, name));
        return this;
    }

    /// <summary>Every system with a field of this object's type gets it.</summary>
    public SystemGroup Inject(object shared)
    {
        _shared.Add(shared);
        return this;
    }

    public ISystem? Find(string name) => _members.Find(member => member.Name == name)?.System;

    public void SetActive(string name, bool active)
    {
        foreach (var member in _members)
        {
            member.IsActive = member.Name == name ? active : member.IsActive;
        }
    }

    public void SetAllActive(bool active) => _members.ForEach(member => member.IsActive = active);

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
        for (var i = 0; i < _members.Count; i++)
        {
            if (_members[i].IsActive)
            {
                Guard(_members[i].System, _members[i].Run, nameof(Run));
            }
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

    private sealed class Member(ISystem system, string name)
    {
        /// <summary>Kept, so that a run allocates nothing.</summary>
        public readonly Action Run = system.Run;

        public ISystem System => system;

        public string Name => name;

        public bool IsActive { get; set; } = true;
    }
}
