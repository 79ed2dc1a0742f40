public static class TypeEx
{
    /// <summary>What a variable of this type holds before anything is stored there.</summary>
    public static object? DefaultForType(this Type targetType) => targetType.IsValueType ? Activator.CreateInstance(targetType) : null;
}
