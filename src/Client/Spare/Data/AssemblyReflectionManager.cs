using System.Reflection;

namespace Vantor;

/// <summary>Finds loaded assemblies, and types in them, by name. Unknown names give null or an empty list.</summary>
public static class AssemblyReflectionManager
{
    /// <summary>The assembly of the client. The battle rules, the tables and the protocol are in others.</summary>
    public static Assembly DefaultAssembly { get; } = typeof(AssemblyReflectionManager).Assembly;

    public static Assembly? GetAssembly(string name) => Array.Find(AppDomain.CurrentDomain.GetAssemblies(), assembly => assembly.GetName().Name == name);

    /// <summary>Finds a type in an assembly; in the <see cref="DefaultAssembly"/> if there is no assembly with that name.</summary>
    public static Type? GetAssemblyType(string assemblyName, string typeName) => (GetAssembly(assemblyName) ?? DefaultAssembly).GetType(typeName);

    /// <summary>Finds a type by its name. Returns null if there is no such type.</summary>
    /// <param name="typeName">The full name of a type in the <see cref="DefaultAssembly"/>, or the names of an assembly and a type: "Assembly.Type".</param>
    public static Type? GetAssemblyType(string typeName) =>
        typeName.LastIndexOf('.') is > 0 and var dot && GetAssembly(typeName[..dot]) is { } assembly
            ? assembly.GetType(typeName[(dot + 1)..])
            : GetDefaultAssemblyType(typeName);

    public static Type? GetDefaultAssemblyType(string typeName) => DefaultAssembly.GetType(typeName);

    public static IReadOnlyList<Type> GetTypeList(string assemblyName) => GetAssembly(assemblyName)?.GetTypes() ?? [];
}
