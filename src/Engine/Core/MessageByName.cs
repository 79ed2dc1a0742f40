using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Calls methods of components by their names, with one argument or none. Clip events and templates use this.</summary>
internal static class MessageByName
{
    private static readonly ConcurrentDictionary<(Type, string), MethodInfo?> _methods = new();

    public static bool Send(SceneObject target, string name, object? argument)
    {
        var heard = false;
        foreach (var component in target.Components.ToArray())
        {
            var method = _methods.GetOrAdd((component.GetType(), name), FindMethod);
            if (method == null || component == null)
            {
                continue;
            }
            heard = true;
            try
            {
                method.Invoke(component, method.GetParameters().Length == 0 ? null : [argument]);
            }
            catch (Exception error)
            {
                Log.Error((error as TargetInvocationException)?.InnerException ?? error, component.Place(name));
            }
        }
        return heard;
    }

    private static MethodInfo? FindMethod((Type Type, string Name) key) => key.Type
        .GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
        .FirstOrDefault(method => method.Name == key.Name && method.GetParameters().Length <= 1);
}
