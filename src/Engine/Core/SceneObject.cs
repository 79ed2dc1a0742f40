using System.Runtime.InteropServices;
using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

/// <summary>A thing in the scene: a name, a place (its <see cref="Transform"/>) and the components that make it what it is.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];
    private readonly List<Routine> _routines = [];

    public SceneObject(string name) : this(name, new Transform())
    {
    }

    /// <summary>An object whose place is of another kind, such as an interface element's <see cref="RectTransform"/>.</summary>
    public SceneObject(string name, Transform transform, Transform? parent = null) : this(name, transform, active: true)
    {
        Scene.AddRoot(transform);
        ActiveInHierarchy = true;
        if (parent != null)
        {
            transform.SetParent(parent, keepWorld: false);
        }
        transform.Refresh();
    }

    /// <summary>A copy in the making: outside the scene and without hooks until <see cref="Transform.Enter"/>.</summary>
    internal SceneObject(string name, Transform transform, bool active)
    {
        Name = name;
        ActiveSelf = active;
        Transform = transform;
        Attach(transform);
    }

    public Transform Transform { get; }

    /// <summary>0 to 31, see <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    public string Tag { get; set; } = "";

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf { get; private set; }

    /// <summary>Its own switch and those of all its ancestors.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>The object stays when another scene is loaded.</summary>
    public bool IsPersistent { get; set; }

    /// <summary>The names from the root down, as global look-ups take them.</summary>
    public string Path => Transform.Parent == null ? Name : $"{Transform.Parent.Owner.Path}/{Name}";

    public IReadOnlyList<Component> Components => _components;

    /// <summary>For loops that run often and change nothing: walking the public list costs an enumerator.</summary>
    internal ReadOnlySpan<Component> ComponentSpan => CollectionsMarshal.AsSpan(_components);

    public void SetActive(bool active)
    {
        if (ActiveSelf != active)
        {
            ActiveSelf = active;
            RefreshActivity();
        }
    }

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(new T());

    public Component AddComponent(Type type) => AddComponent(ComponentCopier.Create(type));

    /// <summary>The first component of this type, also of a derived one or an interface, or null.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary><see cref="GetComponent"/> for a condition that goes on with what it finds.</summary>
    public bool TryGetComponent<T>([NotNullWhen(true)] out T? component) where T : class
    {
        component = GetComponent<T>();
        return component != null;
    }

    public void GetComponents<T>(List<T> into) where T : class
    {
        foreach (var component in _components)
        {
            if (component is T found)
            {
                into.Add(found);
            }
        }
    }

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        GetComponents(found);
        return found;
    }

    /// <summary>The object itself first, then depth first, parents before children, siblings in order.</summary>
    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return null;
        }
        var own = GetComponent<T>();
        for (var i = 0; own == null && i < Transform.ChildCount; i++)
        {
            own = Transform.Child(i).Owner.GetComponentInChildren<T>(includeInactive);
        }
        return own;
    }

    /// <summary>The nearest, beginning with the object itself.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        for (var place = Transform; place != null; place = place.Parent)
        {
            var found = place.Owner.GetComponent<T>();
            if (found != null)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>
    /// A copy of the whole subtree, named after the template with "(Clone)". Components begin with the template's saved
    /// values, and references inside the subtree point to the copies. Without a parent the copy stands at the root.
    /// </summary>
    public static SceneObject Instantiate(SceneObject template, Transform? parent = null) => ComponentCopier.Copy(template, parent);

    /// <summary>Sets the layer of the whole subtree.</summary>
    public void SetLayerRecursively(int layer)
    {
        Layer = layer;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.Child(i).Owner.SetLayerRecursively(layer);
        }
    }

    /// <summary>Calls a method of any component by its name, as clip events do. False when no component has it.</summary>
    public bool SendMessage(string method, object? argument = null) => MessageByName.Send(this, method, argument);

    internal void RefreshActivity()
    {
        var parentActive = Transform.Parent == null ? Transform.IsInScene : Transform.Parent.Owner.ActiveInHierarchy;
        var active = ActiveSelf && parentActive && !IsDestroyed;
        if (active == ActiveInHierarchy)
        {
            return;
        }
        ActiveInHierarchy = active;
        if (!active)
        {
            StopRoutines(null);
        }
        // Hooks may add, remove and move components and children while this runs, and may switch the object back. Once something else
        // stands in a place, all are asked again: those that have changed already stay as they are.
        for (var i = 0; i < _components.Count && ActiveInHierarchy == active; i++)
        {
            var component = _components[i];
            if (active)
            {
                component.CreateOnce();
            }
            component.Refresh();
            i = i < _components.Count && ReferenceEquals(_components[i], component) ? i : -1;
        }
        for (var i = 0; i < Transform.ChildCount && ActiveInHierarchy == active; i++)
        {
            var child = Transform.Child(i);
            child.Owner.RefreshActivity();
            i = i < Transform.ChildCount && ReferenceEquals(Transform.Child(i), child) ? i : -1;
        }
    }

    /// <summary>Adds without hooks; used while an object is being made.</summary>
    internal void Attach(Component component)
    {
        component.Attach(this);
        _components.Add(component);
    }

    internal void Forget(Component component) => _components.Remove(component);

    internal void Remember(Routine routine) => _routines.Add(routine);

    internal void Forget(Routine routine) => _routines.Remove(routine);

    /// <summary>Stops the routines of one component, or all.</summary>
    internal void StopRoutines(Component? owner)
    {
        for (var i = _routines.Count - 1; i >= 0; i--)
        {
            if (i < _routines.Count && (owner == null || ReferenceEquals(_routines[i].Owner, owner)))
            {
                _routines[i].Stop();
            }
        }
    }

    private Component AddComponent(Component component)
    {
        if (component is Transform)
        {
            throw new InvalidOperationException("An object's transform is chosen when it is made.");
        }
        Attach(component);
        if (Transform.Root.IsInScene)
        {
            component.CreateOnce(); // also on a hidden object: whoever adds it goes on to use it
            component.Refresh();
        }
        return component;
    }

    private void CollectInChildren<T>(List<T> into, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return;
        }
        GetComponents(into);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.Child(i).Owner.CollectInChildren(into, includeInactive);
        }
    }

    private protected override void Demolish()
    {
        SetActive(false); // every hook of the subtree that ends something runs before anything is gone
        // A hook may end others too.
        for (var i = Transform.ChildCount - 1; i >= 0; i = Math.Min(i, Transform.ChildCount) - 1)
        {
            DestroyNow(Transform.Child(i).Owner);
        }
        for (var i = _components.Count - 1; i > 0; i = Math.Min(i, _components.Count) - 1)
        {
            DestroyNow(_components[i]);
        }
        Transform.Leave();
        DestroyNow(Transform);
    }
}
