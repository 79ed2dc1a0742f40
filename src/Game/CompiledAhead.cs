using System.Reflection;
using System.Runtime.CompilerServices;
using Vantor.BattleEngine;
using Vantor.Engine;
using Vantor.Sys;

namespace Vantor;

/// <summary>
/// Compiles the game's code on a thread of its own while the game loads. Methods are compiled when they are first called, and
/// a screen that opens for the first time calls hundreds: the picture stood still for that.
/// </summary>
internal static class CompiledAhead
{
    private const BindingFlags _own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Begin() => new Thread(Compile) { IsBackground = true, Name = "compiler" }.Start();

    private static void Compile()
    {
        Type[] parts = [typeof(SysMgr), typeof(Loop), typeof(BattleLibrary)];
        foreach (var type in parts.SelectMany(static part => part.Assembly.GetTypes()).Where(static type => !type.ContainsGenericParameters))
        {
            foreach (var method in type.GetMethods(_own).Concat<MethodBase>(type.GetConstructors(_own)).Where(HasCode))
            {
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
            }
        }
    }

    /// <summary>Delegates and functions of the system get theirs from the runtime, generic methods when it is known for which types.</summary>
    private static bool HasCode(MethodBase method) =>
        (method.Attributes & (MethodAttributes.Abstract | MethodAttributes.PinvokeImpl)) == 0
        && (method.MethodImplementationFlags & MethodImplAttributes.CodeTypeMask) == MethodImplAttributes.IL
        && !method.ContainsGenericParameters;
}
