namespace Vantor.Engine;

/// <summary>Holds the root objects of the scene, and finds objects and components in the whole scene.</summary>
public static class Scene
{
    internal static List<Transform> RootList { get; } = [];

    /// <summary>Returns the first active object at a path of names such as "A/B/C", or null. The path can start at any object.</summary>
    public static SceneObject? Find(string path)
    {
        var parts = path.Split('/', StringSplitOptions.RemoveEmptyEntries);
        SceneObject? found = null;
        for (var i = 0; found == null && parts.Length > 0 && i < RootList.Count; i++)
        {
            found = Find(RootList[i], parts);
        }
        return found;
    }

    /// <summary>Returns all components of a type on active objects. If <paramref name="includeInactive"/> is true, also those on inactive ones.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in RootList)
        {
            found.AddRange(root.Owner.GetComponentsInChildren<T>(includeInactive));
        }
        return found;
    }

    /// <summary>Destroys all root objects except the persistent ones, then builds the next scene.</summary>
    public static void Load(Action build)
    {
        foreach (var root in RootList.ToArray())
        {
            if (!root.Owner.IsPersistent)
            {
                EngineObject.DestroyNow(root.Owner);
            }
        }
        build();
    }

    internal static void AddRoot(Transform transform)
    {
        RootList.Add(transform);
        transform.IsInScene = true;
    }

    internal static void Reset()
    {
        // Several rounds, because components may create objects in their Destroyed methods.
        const int maxRounds = 5;
        for (var round = 0; round < maxRounds && RootList.Count > 0; round++)
        {
            foreach (var root in RootList.ToArray())
            {
                EngineObject.DestroyNow(root.Owner);
            }
        }
        RootList.Clear();
    }

    private static SceneObject? Find(Transform transform, string[] parts)
    {
        if (!transform.Owner.ActiveInHierarchy)
        {
            return null;
        }
        var found = transform.Owner.Name == parts[0] ? FindBelow(transform, parts, 1) : null;
        for (var i = 0; found == null && i < transform.ChildCount; i++)
        {
            found = Find(transform.Child(i), parts);
        }
        return found;
    }

    /// <summary>Returns the first active descendant at the path that begins with <c>parts[next]</c>, or null.</summary>
    private static SceneObject? FindBelow(Transform transform, string[] parts, int next)
    {
        if (next == parts.Length)
        {
            return transform.Owner;
        }
        for (var i = 0; i < transform.ChildCount; i++)
        {
            var child = transform.Child(i);
            var found = child.Owner.ActiveInHierarchy && child.Owner.Name == parts[next] ? FindBelow(child, parts, next + 1) : null;
            if (found != null)
            {
                return found;
            }
        }
        return null;
    }
}
