using System.Collections.Concurrent;

namespace Vantor.Engine;

/// <summary>Components by the names of their classes, the engine's own and the game's.</summary>
public static class ComponentTypes
{
    private static readonly ConcurrentDictionary<string, Type?> _known = new();

    /// <summary>Null for an unknown name.</summary>
    public static Type? Find(string name) => _known.GetOrAdd(name, static name =>
    {
        var engine = typeof(Component).Assembly;
        return AppDomain.CurrentDomain.GetAssemblies()
            .Where(assembly => assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name))
            .OrderByDescending(assembly => assembly == engine)
            .SelectMany(static assembly => assembly.GetTypes())
            .FirstOrDefault(type => type.Name == name && !type.IsAbstract && type.IsAssignableTo(typeof(Component)));
    });
}
