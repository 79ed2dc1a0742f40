using System.Reflection;

namespace Vantor;

/// <summary>Finds types by name in the assemblies that are loaded. Null where there is none of that name.</summary>
public static class AssemblyReflectionManager
{
    /// <summary>The game's own code.</summary>
    public static Assembly DefaultAssembly { get; } = typeof(AssemblyReflectionManager).Assembly;

    public static Assembly? GetAssembly(string name) => Array.Find(AppDomain.CurrentDomain.GetAssemblies(), assembly => assembly.GetName().Name == name);

    /// <summary>Without such an assembly, the type is looked for in the game's own.</summary>
    public static Type? GetAssemblyType(string assemblyName, string typeName) => (GetAssembly(assemblyName) ?? DefaultAssembly).GetType(typeName);

    /// <param name="typeName">What stands before the last dot is the name of an assembly, or else the namespace.</param>
    public static Type? GetAssemblyType(string typeName) =>
        typeName.LastIndexOf('.') is > 0 and var dot && GetAssembly(typeName[..dot]) is { } assembly
            ? assembly.GetType(typeName[(dot + 1)..])
            : GetDefaultAssemblyType(typeName);

    public static Type? GetDefaultAssemblyType(string typeName) => DefaultAssembly.GetType(typeName);

    public static IReadOnlyList<Type> GetTypeList(string assemblyName) => GetAssembly(assemblyName)?.GetTypes() ?? [];
}
