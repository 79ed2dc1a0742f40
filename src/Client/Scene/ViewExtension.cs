namespace Vantor.Controller.Scene;

/// <summary>For views that may not be there: nothing happens then, and the answer is none.</summary>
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
