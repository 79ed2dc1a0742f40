namespace Vantor.Engine;

/// <summary>All that stands in the world: the objects without a parent, and look-ups over the whole.</summary>
public static class Scene
{
    internal static List<Transform> RootList { get; } = [];

    /// <summary>The first active object at a path of names "A/B/C", the first name being any object's; null when there is none.</summary>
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

    /// <summary>Every active component of this type, or also the inactive ones.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        foreach (var root in RootList)
        {
            found.AddRange(root.Owner.GetComponentsInChildren<T>(includeInactive));
        }
        return found;
    }

    /// <summary>Destroys all but the persistent objects, then builds the next scene.</summary>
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
        // What the hooks make while everything ends must end as well: it would live on without hooks of its own.
        const int mostRounds = 5;
        for (var round = 0; round < mostRounds && RootList.Count > 0; round++)
        {
            foreach (var root in RootList.ToArray())
            {
                EngineObject.DestroyNow(root.Owner);
            }
        }
        RootList.Clear();
    }

    private static SceneObject? Find(Transform place, string[] parts)
    {
        if (!place.Owner.ActiveInHierarchy)
        {
            return null;
        }
        var found = place.Owner.Name == parts[0] ? FindBelow(place, parts, 1) : null;
        for (var i = 0; found == null && i < place.ChildCount; i++)
        {
            found = Find(place.Child(i), parts);
        }
        return found;
    }

    private static SceneObject? FindBelow(Transform place, string[] parts, int next)
    {
        if (next == parts.Length)
        {
            return place.Owner;
        }
        for (var i = 0; i < place.ChildCount; i++)
        {
            var child = place.Child(i);
            var found = child.Owner.ActiveInHierarchy && child.Owner.Name == parts[next] ? FindBelow(child, parts, next + 1) : null;
            if (found != null)
            {
                return found;
            }
        }
        return null;
    }
}
