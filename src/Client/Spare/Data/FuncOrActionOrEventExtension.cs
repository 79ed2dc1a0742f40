/// <summary>Calls callbacks that may be null. For callbacks without a result, the methods return whether there was a callback.</summary>
public static class FuncOrActionOrEventExtension
{
    /// <summary>Returns the callback's result, or the default value if the callback is null.</summary>
    public static T? InvokeGracefully<T>(this Func<T>? selfFunc) => selfFunc == null ? default : selfFunc();

    public static bool InvokeGracefully(this Action? selfAction)
    {
        selfAction?.Invoke();
        return selfAction != null;
    }

    public static bool InvokeGracefully<T>(this Action<T>? selfAction, T t)
    {
        selfAction?.Invoke(t);
        return selfAction != null;
    }

    public static bool InvokeGracefully<T, K>(this Action<T, K>? selfAction, T t, K k)
    {
        selfAction?.Invoke(t, k);
        return selfAction != null;
    }

    public static bool InvokeGracefully(this Delegate? selfAction, params object?[] args)
    {
        selfAction?.DynamicInvoke(args);
        return selfAction != null;
    }
}
