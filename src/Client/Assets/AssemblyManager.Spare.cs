namespace Vantor.ABManager;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AssemblyManager
{
    /// <summary>Whether code has been loaded from bundles. Always false, because the game never runs code from bundles.</summary>
    public bool LoadAssemblyOver => false;

    /// <param name="typeName">Name of the type including its namespace. An unknown name throws an exception.</param>
    public object CreateInstance(string typeName) => Activator.CreateInstance(Find(typeName))!;

    public Component AddComponent(SceneObject owner, string typeName)
    {
        Log.Info($"Type: {typeName}");
        return owner.AddComponent(Find(typeName));
    }

    /// <summary>Returns the object's component of this type, or null if there is none.</summary>
    public Component? GetComponent(SceneObject owner, string typeName)
    {
        Log.Info($"Type: {typeName}");
        return owner.Components.FirstOrDefault(Find(typeName).IsInstanceOfType);
    }

    private static Type Find(string typeName) => typeof(AssemblyManager).Assembly.GetType(typeName, throwOnError: true)!;
}
