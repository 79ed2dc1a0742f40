namespace Vantor.SDK;

internal static class ArraysHelper
{
    /// <summary>"1,2," for the log. What is null is left out.</summary>
    public static string ToString<T>(IEnumerable<T> items) => string.Concat(items.Where(static item => item != null).Select(static item => $"{item},"));
}
