/// <content>These members are ready for use, but nothing calls them yet.</content>
public static partial class IEnumerableExtension
{
    /// <summary>Calls the action for each element, from last to first. The action can remove the element that it receives.</summary>
    public static List<T> ForEachReverse<T>(this List<T> selfList, Action<T> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        for (var i = selfList.Count - 1; i >= 0; i--)
        {
            action(selfList[i]);
        }
        return selfList;
    }

    /// <summary>Adds the entries of another dictionary.</summary>
    /// <param name="isOverride">Whether the new entries replace existing ones.</param>
    public static void AddRange<K, V>(this Dictionary<K, V> dict, Dictionary<K, V> addInDict, bool isOverride) where K : notnull
    {
        foreach (var (key, value) in addInDict)
        {
            if (isOverride || !dict.ContainsKey(key))
            {
                dict[key] = value;
            }
        }
    }

    /// <summary>
    /// Returns a new dictionary with all entries, or this dictionary if there are no others. Throws if a key has two different values.
    /// </summary>
    public static Dictionary<K, V> Merge<K, V>(this Dictionary<K, V> dictionary, params Dictionary<K, V>[] dictionaries) where K : notnull =>
        dictionaries.Length == 0 ? dictionary : dictionaries.Prepend(dictionary).SelectMany(static entries => entries).Distinct().ToDictionary();

    /// <summary>Copies elements to the same indices of another list. Skips indices that one of the lists doesn't have.</summary>
    /// <param name="begin">The first index.</param>
    /// <param name="end">The index after the last one.</param>
    public static void CopyTo<T>(this List<T> from, List<T> to, int begin, int end)
    {
        for (var i = Math.Max(begin, 0); i < Math.Min(end, Math.Min(from.Count, to.Count)); i++)
        {
            to[i] = from[i];
        }
    }

    /// <summary>Returns a new array with the elements.</summary>
    public static T[] ToArraySavely<T>(this List<T> selfList) => [.. selfList];

    /// <summary>Returns the element at an index, or the default value if the index is past the end.</summary>
    public static T? TryGet<T>(this List<T> selfList, int index) => index < selfList.Count ? selfList[index] : default;

    /// <summary>Returns a random index. The elements are the weights. Returns -1 if their sum is 0.</summary>
    public static int GetRandomWithPower(this List<int> powers)
    {
        var drawn = Random.Shared.Next(Math.Max(powers.Sum(), 0));
        for (var i = 0; i < powers.Count; i++)
        {
            drawn -= powers[i];
            if (drawn < 0)
            {
                return i;
            }
        }
        Log.Error("权值范围计算错误！"); // "The range of the weights is wrong!"
        return -1;
    }

    /// <summary>Returns a random key. The values are the weights. Throws if their sum is 0.</summary>
    public static T GetRandomWithPower<T>(this Dictionary<T, int> powersDict) where T : notnull =>
        powersDict.Keys.ElementAt(powersDict.Values.ToList().GetRandomWithPower());

    /// <summary>Calls the action with the index and value of each element, including elements that the action appends.</summary>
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
}
