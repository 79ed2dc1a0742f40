using System.Reflection;

namespace GameUtils;

/// <summary>Creates the single instance of a class through its non-public constructor.</summary>
public static class SingletonCreator
{
    public static T CreateSingleton<T>() where T : class, ISingleton
    {
        var constructor = typeof(T).GetConstructors(BindingFlags.Instance | BindingFlags.NonPublic)
            .FirstOrDefault(static constructor => constructor.GetParameters().Length == 0)
            ?? throw new MissingMethodException($"Non-Public Constructor() not found! in {typeof(T).FullName}");
        var instance = (T)constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, null, null);
        instance.OnSingletonInit();
        return instance;
    }
}
