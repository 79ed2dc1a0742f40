using System.Collections;

namespace Vantor.ABManager;

/// <summary>
/// A set of bundles may hold a module of code. It is never run: the game's own code is the only code there is, whatever a
/// server sends.
/// </summary>
public sealed class AssemblyManager : AssetBundle_Singleton<AssemblyManager>
{
    public bool LoadAssemblyOver => false;

    public IEnumerator LoadAssembly()
    {
        yield break;
    }

    /// <param name="typeName">With its namespace, as in the other operations. An unknown one is an error.</param>
    public object CreateInstance(string typeName) => Activator.CreateInstance(Find(typeName))!;

    public Component AddComponent(SceneObject place, string typeName)
    {
        Log.Info($"Type: {typeName}");
        return place.AddComponent(Find(typeName));
    }

    /// <summary>Null if the object has none.</summary>
    public Component? GetComponent(SceneObject place, string typeName)
    {
        Log.Info($"Type: {typeName}");
        return place.Components.FirstOrDefault(Find(typeName).IsInstanceOfType);
    }

    private static Type Find(string typeName) => typeof(AssemblyManager).Assembly.GetType(typeName, throwOnError: true)!;
}
