using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Components by the names of their classes, the engine's own and the game's.</summary>
public static class ComponentTypes
{
    private static readonly ConcurrentDictionary<string, Type?> _known = new();

    private static readonly Assembly _engine = typeof(Component).Assembly;
    private static readonly Lazy<Type[]> _games = new(static () =>
    [
        .. AppDomain.CurrentDomain.GetAssemblies()
            .Where(static assembly => assembly.GetReferencedAssemblies().Any(static used => used.Name == _engine.GetName().Name))
            .SelectMany(FindAll),
    ]);

    /// <summary>Tools switch this off: they run without the game's components, and may meet their names.</summary>
    public static bool AreComplete { get; set; } = true;

    /// <summary>Null for an unknown name.</summary>
    public static Type? Find(string name) => _known.GetOrAdd(name, static name =>
        FindAll(_engine).Concat(_games.Value).FirstOrDefault(type => type.Name == name));

    private static IEnumerable<Type> FindAll(Assembly assembly) =>
        assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(Component)));
}
