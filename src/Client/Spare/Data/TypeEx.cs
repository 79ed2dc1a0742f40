/// <summary>An extension method for types that are only known at run time.</summary>
public static class TypeEx
{
    /// <summary>Returns the default value of a type; null for a reference type.</summary>
    public static object? DefaultForType(this Type targetType) => targetType.IsValueType ? Activator.CreateInstance(targetType) : null;
}
