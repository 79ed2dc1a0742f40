using System.Reflection;

namespace Vantor.Engine;

/// <summary>Finds the components that models and skins can add by name. They are marked with <see cref="ForContentAttribute"/>.</summary>
public static class ComponentTypes
{
    private static readonly Lazy<Dictionary<string, Type>> _types = new(static () => AppDomain.CurrentDomain.GetAssemblies()
        .Where(IsOrUsesEngine)
        .SelectMany(static assembly => assembly.GetTypes())
        .Where(static type => type.IsDefined(typeof(ForContentAttribute), inherit: false))
        .ToDictionary(static type => type.Name));

    /// <summary>
    /// Whether all component classes are loaded, so that an unknown name is an error. Tools that run without the game's
    /// components set this to false.
    /// </summary>
    public static bool AreAllLoaded { get; set; } = true;

    /// <summary>Returns the component class with this name, or null if content can't add such a component.</summary>
    public static Type? Find(string name) => _types.Value.GetValueOrDefault(name);

    private static bool IsOrUsesEngine(Assembly assembly)
    {
        var engine = typeof(Component).Assembly;
        return assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name);
    }
}
