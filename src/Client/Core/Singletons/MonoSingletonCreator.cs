using System.Reflection;

namespace GameUtils;

/// <summary>Finds the one component of a class in the scene, or makes it.</summary>
public static class MonoSingletonCreator
{
    /// <summary>For tests of single components: nothing outlives a change of scene, and what is disposed of goes at once.</summary>
    public static bool IsUnitTestMode { get; set; }

    public static T CreateMonoSingleton<T>() where T : Component, ISingleton, new()
    {
        var standing = Scene.FindAll<T>().FirstOrDefault();
        if (standing != null)
        {
            return standing;
        }
        var made = typeof(T).GetCustomAttribute<MonoSingletonPath>() is { } place
            ? CreateComponentOnGameObject<T>(place.PathInHierarchy, true)
            : Create(typeof(T).Name, true).AddComponent<T>();
        made.OnSingletonInit();
        return made;
    }

    /// <summary>Puts the component on the object at a path, which is made if it is missing, or without a path on one of its own.</summary>
    /// <param name="dontDestroy">What is made outlives changes of scene.</param>
    public static T CreateComponentOnGameObject<T>(string path, bool dontDestroy) where T : Component, new()
    {
        var place = FindGameObject(path, true, dontDestroy);
        return (place == null ? Create($"Singleton of {typeof(T).Name}", dontDestroy) : place).AddComponent<T>();
    }

    /// <summary>The object at a path like "Game/Sounds", or null.</summary>
    /// <param name="build">What is missing of it is made.</param>
    /// <param name="dontDestroy">What is made outlives changes of scene.</param>
    public static SceneObject? FindGameObject(string? path, bool build, bool dontDestroy)
    {
        if (string.IsNullOrEmpty(path))
        {
            return null;
        }
        var names = path.Split('/');
        var place = Scene.Find(names[0]);
        if (place == null && build)
        {
            place = Create(names[0], dontDestroy);
        }
        foreach (var name in names.Skip(1))
        {
            if (place == null)
            {
                return null;
            }
            var child = place.Transform.Find(name);
            place = child != null ? child.Owner : build ? new SceneObject(name, new Transform(), place.Transform) : null;
        }
        return place;
    }

    private static SceneObject Create(string name, bool dontDestroy) => new(name) { IsPersistent = dontDestroy && !IsUnitTestMode };
}
