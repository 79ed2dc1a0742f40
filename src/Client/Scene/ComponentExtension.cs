namespace Vantor.Controller.Scene;

/// <summary>Calls methods of components that may be missing. Without the component, nothing happens, and the result is the default value.</summary>
internal static class ComponentExtension
{
    public static void IfThere<T>(this T? component, Action<T> action) where T : Component
    {
        if (component != null)
        {
            action(component);
        }
    }

    public static TResult? IfThere<T, TResult>(this T? component, Func<T, TResult> function) where T : Component => component == null ? default : function(component);
}
