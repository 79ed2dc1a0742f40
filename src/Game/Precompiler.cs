using System.Reflection;
using System.Runtime.CompilerServices;
using Vantor.Engine;

namespace Vantor;

/// <summary>Compiles the code of the game's screens in the background, so that they open faster.</summary>
internal static class Precompiler
{
    private const BindingFlags _declaredMembers = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Time to wait before compiling, since the program needs all processors while it starts.</summary>
    private static readonly TimeSpan _startDelay = TimeSpan.FromSeconds(6);

    /// <summary>Compiles all components of these assemblies. This doesn't run any static constructors.</summary>
    public static void Begin(params Assembly[] assemblies) => new Thread(() =>
    {
        Thread.Sleep(_startDelay);
        try
        {
            foreach (var type in assemblies.SelectMany(static assembly => assembly.GetTypes()).Where(IsComponentCode))
            {
                Prepare(type);
            }
        }
        catch (Exception error)
        {
            Log.Warning($"The game's code can't be compiled in advance, so screens open more slowly: {error}");
        }
    })
    { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    /// <summary>Whether a type is a component, or a class inside a component. Generic types are left out.</summary>
    private static bool IsComponentCode(Type type) => (type.DeclaringType ?? type).IsSubclassOf(typeof(Component)) && !type.ContainsGenericParameters;

    private static void Prepare(Type type)
    {
        foreach (var method in type.GetMembers(_declaredMembers).OfType<MethodBase>())
        {
            if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        }
    }
}
