using System.Reflection;

namespace GameUtils;

/// <summary>Finds the one component of a class in the scene, or makes it.</summary>
public static class MonoSingletonCreator
{
    public static T CreateMonoSingleton<T>() where T : Component, ISingleton, new()
    {
        var standing = Scene.FindAll<T>().FirstOrDefault();
        if (standing != null)
        {
            return standing;
        }
        var path = typeof(T).GetCustomAttribute<MonoSingletonPath>()?.PathInHierarchy ?? typeof(T).Name;
        var made = FindGameObject(path).AddComponent<T>();
        made.OnSingletonInit();
        return made;
    }

    /// <summary>The object at a path like "Game/Sounds"; what is missing of it is made, and outlives scene changes.</summary>
    public static SceneObject FindGameObject(string path)
    {
        var names = path.Split('/');
        var place = Scene.Find(names[0]);
        if (place == null)
        {
            place = new SceneObject(names[0]) { IsPersistent = true };
        }
        foreach (var name in names.Skip(1))
        {
            var child = place.Transform.Find(name);
            place = child == null ? new SceneObject(name, new Transform(), place.Transform) : child.Owner;
        }
        return place;
    }
}
