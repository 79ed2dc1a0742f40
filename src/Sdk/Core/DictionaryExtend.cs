namespace Vantor.SDK;

/// <summary>Extension methods for dictionaries.</summary>
internal static class DictionaryExtend
{
    /// <summary>Adds all entries. They replace existing entries with the same keys.</summary>
    public static void AddAll<TKey, TValue>(this IDictionary<TKey, TValue> dest, IEnumerable<KeyValuePair<TKey, TValue>> src)
    {
        foreach (var (key, value) in src)
        {
            dest[key] = value;
        }
    }
}
