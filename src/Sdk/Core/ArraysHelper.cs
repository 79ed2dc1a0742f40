namespace Vantor.SDK;

/// <summary>Writes lists for the log.</summary>
internal static class ArraysHelper
{
    /// <summary>Joins the items for the log, each followed by a comma, such as "1,2,". Skips null.</summary>
    public static string ToString<T>(IEnumerable<T> items) => string.Concat(items.Where(static item => item != null).Select(static item => $"{item},"));
}
