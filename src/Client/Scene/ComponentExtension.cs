namespace Vantor.Controller.Scene;

/// <summary>Replaces <c>?.</c> for components, because <c>?.</c> would also call methods of destroyed ones.</summary>
internal static class ComponentExtension
{
    /// <summary>Calls the action, unless the component is null or destroyed.</summary>
    public static void IfThere<T>(this T? component, Action<T> action) where T : Component
    {
        if (component != null)
        {
            action(component);
        }
    }

    /// <summary>Returns the function's result, or the default value if the component is null or destroyed.</summary>
    public static TResult? IfThere<T, TResult>(this T? component, Func<T, TResult> function) where T : Component => component == null ? default : function(component);
}
