namespace Vantor.Controller.Scene;

/// <summary>Calls methods of views that may be missing. Without a view, nothing happens, and the result is the default value.</summary>
internal static class ViewExtension
{
    public static void Tell<T>(this T? view, Action<T> order) where T : Component
    {
        if (view != null)
        {
            order(view);
        }
    }

    public static A? Ask<T, A>(this T? view, Func<T, A> question) where T : Component => view == null ? default : question(view);
}
