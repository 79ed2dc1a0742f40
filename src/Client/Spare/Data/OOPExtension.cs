public static class OOPExtension
{
    public static bool ImplementsInterface<T>(this object obj) => ImplementsInterface<T>(obj.GetType());

    /// <summary>False for an interface, whatever it derives from.</summary>
    public static bool ImplementsInterface<T>(this Type type) => !type.IsInterface && type.GetInterfaces().Contains(typeof(T));
}
