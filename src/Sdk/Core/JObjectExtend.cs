using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads what needn't be there, or may be of another kind.</summary>
internal static class JObjectExtend
{
    private const string _tag = nameof(JObjectExtend);

    /// <summary>As the maker's services know it: without a single blank, also in the texts that stand in it.</summary>
    public static string ToSimpleString(this JsonNode value) => value.ToJsonString().Replace(" ", "");

    /// <summary>0 if it can't be read.</summary>
    public static int GetInt(this JsonNode value, string key)
    {
        try
        {
            return (int)value[key]!;
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Exception(_tag, key, error);
            return 0;
        }
    }

    /// <summary>Up to the first that can't be read.</summary>
    public static List<string> GetStringArray(this JsonNode value, string key) => GetArray(value, key, static item => item.ToString());

    /// <inheritdoc cref="GetStringArray"/>
    public static List<int> GetIntArray(this JsonNode value, string key) => GetArray(value, key, static item => (int)item);

    private static List<T> GetArray<T>(JsonNode value, string key, Func<JsonNode, T> read)
    {
        var items = new List<T>();
        try
        {
            foreach (var item in value[key]?.AsArray() ?? [])
            {
                items.Add(read(item!));
            }
        }
        catch (Exception error) // it can be wrong in every way
        {
            UniformLogger.Warn(_tag, $"{key}: {error.Message}");
        }
        return items;
    }
}
