/// <summary>Extension methods that tell whether an object or a type implements an interface.</summary>
public static class OOPExtension
{
    public static bool ImplementsInterface<T>(this object obj) => ImplementsInterface<T>(obj.GetType());

    /// <summary>Whether a class or struct implements the interface <typeparamref name="T"/>; false for interfaces.</summary>
    public static bool ImplementsInterface<T>(this Type type) => !type.IsInterface && type.GetInterfaces().Contains(typeof(T));
}
