using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Finds the component classes of the engine and the game by their names.</summary>
public static class ComponentTypes
{
    private static readonly ConcurrentDictionary<string, Type?> _known = new();

    private static readonly Assembly _engine = typeof(Component).Assembly;
    private static readonly Lazy<Type[]> _gameTypes = new(static () =>
    [
        .. AppDomain.CurrentDomain.GetAssemblies()
            .Where(static assembly => assembly.GetReferencedAssemblies().Any(static used => used.Name == _engine.GetName().Name))
            .SelectMany(FindAll),
    ]);

    /// <summary>
    /// Whether all component classes are loaded, so that an unknown name is an error. Tools that run without the game's
    /// components set this to false.
    /// </summary>
    public static bool AreComplete { get; set; } = true;

    /// <summary>Returns the component class with this name, or null if there is none.</summary>
    public static Type? Find(string name) => _known.GetOrAdd(name, static name =>
        FindAll(_engine).Concat(_gameTypes.Value).FirstOrDefault(type => type.Name == name));

    private static IEnumerable<Type> FindAll(Assembly assembly) =>
        assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(Component)));
}
