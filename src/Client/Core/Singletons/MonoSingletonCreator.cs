using System.Reflection;

namespace GameUtils;

/// <summary>Finds the single instance of a component in the scene, or creates it.</summary>
public static class MonoSingletonCreator
{
    /// <summary>
    /// Whether singletons are being tested. Objects then don't survive scene changes, and disposed objects are destroyed immediately.
    /// </summary>
    public static bool IsUnitTestMode { get; set; }

    public static T CreateMonoSingleton<T>() where T : Component, ISingleton, new()
    {
        var existing = Scene.FindAll<T>().FirstOrDefault();
        if (existing != null)
        {
            return existing;
        }
        var instance = typeof(T).GetCustomAttribute<MonoSingletonPath>() is { } attribute
            ? CreateComponentOnGameObject<T>(attribute.PathInHierarchy, dontDestroy: true)
            : Create(typeof(T).Name, dontDestroy: true).AddComponent<T>();
        instance.OnSingletonInit();
        return instance;
    }

    /// <summary>Adds the component to the object at a path, which is created if it is missing.</summary>
    /// <param name="dontDestroy">Whether a new root object survives scene changes.</param>
    public static T CreateComponentOnGameObject<T>(string path, bool dontDestroy) where T : Component, new()
    {
        var owner = FindGameObject(path, build: true, dontDestroy);
        return (owner == null ? Create($"Singleton of {typeof(T).Name}", dontDestroy) : owner).AddComponent<T>();
    }

    /// <summary>Returns the object at a path such as "Game/Sounds", or null.</summary>
    /// <param name="build">Whether missing objects are created.</param>
    /// <param name="dontDestroy">Whether a new root object survives scene changes.</param>
    public static SceneObject? FindGameObject(string? path, bool build, bool dontDestroy)
    {
        if (string.IsNullOrEmpty(path))
        {
            return null;
        }
        var names = path.Split('/');
        var current = Scene.Find(names[0]);
        if (current == null && build)
        {
            current = Create(names[0], dontDestroy);
        }
        foreach (var name in names.Skip(1))
        {
            if (current == null)
            {
                return null;
            }
            var child = current.Transform.Find(name);
            if (child != null)
            {
                current = child.Owner;
            }
            else
            {
                current = build ? new SceneObject(name, new Transform(), current.Transform) : null;
            }
        }
        return current;
    }

    private static SceneObject Create(string name, bool dontDestroy) => new(name) { IsPersistent = dontDestroy && !IsUnitTestMode };
}
