namespace Vantor.Controller.Scene;

/// <summary>Calls methods of components that may be missing. Without the component, nothing happens, and the result is the default value.</summary>
internal static class ComponentExtension
{
    /// <summary>Calls the action, unless the component is missing.</summary>
    public static void IfThere<T>(this T? component, Action<T> action) where T : Component
    {
        if (component != null)
        {
            action(component);
        }
    }

    /// <summary>Returns the function's result, or the default value if the component is missing.</summary>
    public static TResult? IfThere<T, TResult>(this T? component, Func<T, TResult> function) where T : Component => component == null ? default : function(component);
}
