using System.Collections.Concurrent;
using System.Reflection;

namespace Vantor.Engine;

/// <summary>Calls public methods of components by their names, with one argument or none, for the events of animation clips.</summary>
internal static class MethodCaller
{
    private static readonly ConcurrentDictionary<(Type Type, string Name), MethodInfo?> _methods = new();

    /// <summary>Calls a method on every component of an object that has it. Returns false if none has it.</summary>
    public static bool Call(SceneObject target, string name, object? argument)
    {
        var isFound = false;
        foreach (var component in target.Components.ToArray())
        {
            var method = _methods.GetOrAdd((component.GetType(), name), FindMethod);
            if (method == null || component == null) // an earlier call may have destroyed the component
            {
                continue;
            }
            isFound = true;
            try
            {
                method.Invoke(component, method.GetParameters().Length == 0 ? null : [argument]);
            }
            catch (Exception error)
            {
                Log.Error((error as TargetInvocationException)?.InnerException ?? error, component.DescribeForLog(name));
            }
        }
        return isFound;
    }

    private static MethodInfo? FindMethod((Type Type, string Name) key) => key.Type
        .GetMethods(BindingFlags.Instance | BindingFlags.Public)
        .FirstOrDefault(method => method.Name == key.Name && method.GetParameters().Length <= 1);
}
