using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>An object in the scene. It has a name, a <see cref="Transform"/> for its position, and components for everything else.</summary>
public sealed class SceneObject : EngineObject
{
    private readonly List<Component> _components = [];
    private readonly List<Routine> _routines = [];

    /// <summary>Creates an active object at the root of the scene.</summary>
    public SceneObject(string name) : this(name, new Transform())
    {
    }

    /// <summary>Creates an object with a special transform, such as the <see cref="RectTransform"/> of an interface element.</summary>
    public SceneObject(string name, Transform transform, Transform? parent = null) : this(name, transform, active: true)
    {
        Scene.AddRoot(transform);
        ActiveInHierarchy = true;
        if (parent != null)
        {
            transform.SetParent(parent, keepWorld: false);
        }
        transform.RefreshActivity();
    }

    /// <summary>Creates an object outside of the scene. It runs no hooks until <see cref="Transform.AddToScene"/> is called.</summary>
    internal SceneObject(string name, Transform transform, bool active)
    {
        Name = name;
        ActiveSelf = active;
        Transform = transform;
        Attach(transform);
    }

    public Transform Transform { get; }

    /// <summary>Number of the object's layer, from 0 to 31. See <see cref="Layers"/>.</summary>
    public int Layer { get; set; }

    /// <summary>
    /// Text that marks the main camera and the main light, see <see cref="Camera.MainTag"/> and <see cref="Light.MainTag"/>. Other
    /// tags have no effect.
    /// </summary>
    public string Tag { get; set; } = "";

    /// <summary>Whether the object itself is switched on, regardless of its ancestors.</summary>
    public bool ActiveSelf { get; private set; }

    /// <summary>Whether the object is in the scene, and switched on together with all its ancestors.</summary>
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>Whether the object stays when another scene is loaded. Only has an effect on root objects.</summary>
    public bool IsPersistent { get; set; }

    /// <summary>The names from the root down to this object, such as "A/B/C". <see cref="Scene.Find(string)"/> takes such a path.</summary>
    public string Path => Transform.Parent == null ? Name : $"{Transform.Parent.Owner.Path}/{Name}";

    public IReadOnlyList<Component> Components => _components;

    /// <summary>
    /// The components, for frequent loops that don't add or remove any. Unlike the public list, it is enumerated without an
    /// allocation.
    /// </summary>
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

    /// <summary>Returns the first component of a type, or null. The type can also be a base class or an interface.</summary>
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

    /// <summary>Gets the first component of a type. Returns false if there is none.</summary>
    public bool TryGetComponent<T>([NotNullWhen(true)] out T? component) where T : class
    {
        component = GetComponent<T>();
        return component != null;
    }

    /// <summary>Adds all components of a type to a list, which isn't cleared before.</summary>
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

    /// <summary>
    /// Returns all components of a type on this object and its descendants, depth first: parents before children, siblings in
    /// order.
    /// </summary>
    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        CollectInChildren(found, includeInactive);
        return found;
    }

    /// <summary>Returns the first component of a type on this object or its descendants, or null.</summary>
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
        {
            return null;
        }
        var found = GetComponent<T>();
        for (var i = 0; found == null && i < Transform.ChildCount; i++)
        {
            found = Transform.Child(i).Owner.GetComponentInChildren<T>(includeInactive);
        }
        return found;
    }

    /// <summary>Returns the nearest component of a type on this object or its ancestors, or null.</summary>
    public T? GetComponentInParent<T>() where T : class
    {
        for (var transform = Transform; transform != null; transform = transform.Parent)
        {
            var found = transform.Owner.GetComponent<T>();
            if (found != null)
            {
                return found;
            }
        }
        return null;
    }

    /// <summary>
    /// Copies an object with all its descendants, and adds "(Clone)" to its name. Of the components, it copies public fields and those with
    /// <see cref="SavedAttribute"/>. References between the copied objects lead to the copies.
    /// </summary>
    public static SceneObject Instantiate(SceneObject template, Transform? parent = null) => ComponentCopier.Copy(template, parent);

    public void SetLayerRecursively(int layer)
    {
        Layer = layer;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            Transform.Child(i).Owner.SetLayerRecursively(layer);
        }
    }

    /// <summary>Calls a method by its name on every component that has it. Returns false if no component has it.</summary>
    public bool SendMessage(string method, object? argument = null) => MethodCaller.Call(this, method, argument);

    /// <summary>Updates whether this object and its descendants are active, and calls the hooks of their components.</summary>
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
            StopRoutines(component: null);
        }
        // Hooks may add, remove and move components and children during these loops, and may switch the object back. If the item
        // at the current index has changed, the loop starts again. Items that are already up to date aren't changed twice.
        for (var i = 0; i < _components.Count && ActiveInHierarchy == active; i++)
        {
            var component = _components[i];
            if (active)
            {
                component.CreateOnce();
            }
            component.RefreshActivity();
            i = i < _components.Count && ReferenceEquals(_components[i], component) ? i : -1;
        }
        for (var i = 0; i < Transform.ChildCount && ActiveInHierarchy == active; i++)
        {
            var child = Transform.Child(i);
            child.Owner.RefreshActivity();
            i = i < Transform.ChildCount && ReferenceEquals(Transform.Child(i), child) ? i : -1;
        }
    }

    /// <summary>Adds a component without running its hooks.</summary>
    internal void Attach(Component component)
    {
        component.Attach(this);
        _components.Add(component);
    }

    internal void Detach(Component component) => _components.Remove(component);

    internal void AddRoutine(Routine routine) => _routines.Add(routine);

    internal void RemoveRoutine(Routine routine) => _routines.Remove(routine);

    /// <summary>Stops the routines of one component, or all routines of this object if the component is null.</summary>
    internal void StopRoutines(Component? component)
    {
        for (var i = _routines.Count - 1; i >= 0; i--)
        {
            // Stopping a routine can also remove others from the list.
            if (i < _routines.Count && (component == null || ReferenceEquals(_routines[i].Component, component)))
            {
                _routines[i].Stop();
            }
        }
    }

    private Component AddComponent(Component component)
    {
        if (component is Transform)
        {
            throw new InvalidOperationException("A transform can't be added to an object: it is passed to the object's constructor.");
        }
        Attach(component);
        if (Transform.Root.IsInScene)
        {
            component.CreateOnce(); // also on an inactive object, because the caller will use the component at once
            component.RefreshActivity();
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

    private protected override void OnDestroying()
    {
        SetActive(false); // runs all Deactivated hooks of the subtree before anything is destroyed
        // Hooks may also destroy other children or components, so each step limits the index to the current count.
        for (var i = Transform.ChildCount - 1; i >= 0; i = Math.Min(i, Transform.ChildCount) - 1)
        {
            DestroyNow(Transform.Child(i).Owner);
        }
        for (var i = _components.Count - 1; i > 0; i = Math.Min(i, _components.Count) - 1) // 0 is the transform, which goes last
        {
            DestroyNow(_components[i]);
        }
        Transform.RemoveFromScene();
        DestroyNow(Transform);
    }
}
