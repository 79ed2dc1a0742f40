using System.Reflection;
using System.Runtime.CompilerServices;
using Vantor.Engine;

namespace Vantor;

/// <summary>Compiles what no page has needed yet while the player looks at the first one: the others open sooner then.</summary>
internal static class Precompiler
{
    private const BindingFlags _own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The start needs the processors for itself.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(6);

    /// <summary>All components of these assemblies, with the classes that the compiler makes of their lambdas and routines. No static constructor runs because of it.</summary>
    public static void Begin(params Assembly[] assemblies) => new Thread(() =>
    {
        Thread.Sleep(_patience);
        try
        {
            foreach (var type in assemblies.SelectMany(static assembly => assembly.GetTypes()).Where(static type => (type.DeclaringType ?? type).IsSubclassOf(typeof(Component)) && !type.ContainsGenericParameters))
            {
                Prepare(type);
            }
        }
        catch (Exception error)
        {
            Log.Warning($"Pages open more slowly: {error}"); // the game goes on without it
        }
    })
    { IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();

    private static void Prepare(Type type)
    {
        foreach (var method in type.GetMembers(_own).OfType<MethodBase>())
        {
            if (!method.ContainsGenericParameters && method.GetMethodBody() != null)
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        }
    }
}
