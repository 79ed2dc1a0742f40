/// <summary>Extension methods for arrays, lists, dictionaries and other sequences.</summary>
public static partial class IEnumerableExtension
{
    /// <summary>Calls the action for each element and returns the sequence.</summary>
    public static T[] ForEach<T>(this T[] selfArray, Action<T> action)
    {
        Array.ForEach(selfArray, action);
        return selfArray;
    }

    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> selfArray, Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        foreach (var item in selfArray)
        {
            action(item);
        }
        return selfArray;
    }

    public static T GetRandomItem<T>(this List<T> list) => list[Random.Shared.Next(list.Count)];
}
