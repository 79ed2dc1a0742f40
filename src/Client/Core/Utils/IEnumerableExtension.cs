/// <summary>What lists and dictionaries lack.</summary>
public static partial class IEnumerableExtension
{
    /// <summary>Calls the action with each element and gives the sequence back.</summary>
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

    /// <summary>With the position, and also for elements that the action appends.</summary>
    public static void ForEach<T>(this List<T> list, Action<int, T> action)
    {
        for (var i = 0; i < list.Count; i++)
        {
            action(i, list[i]);
        }
    }

    public static void ForEach<K, V>(this Dictionary<K, V> dict, Action<K, V> action) where K : notnull
    {
        foreach (var (key, value) in dict)
        {
            action(key, value);
        }
    }

    public static T GetRandomItem<T>(this List<T> list) => list[Random.Shared.Next(list.Count)];
}
