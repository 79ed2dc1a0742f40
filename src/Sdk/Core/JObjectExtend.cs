using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads JSON members that may be missing or have the wrong type.</summary>
internal static class JObjectExtend
{
    private const string _tag = nameof(JObjectExtend);

    /// <summary>Returns the JSON text in the form that the web services expect: without any spaces, even inside strings.</summary>
    public static string ToSimpleString(this JsonNode value) => value.ToJsonString().Replace(" ", "");

    /// <summary>Returns a number; 0 if it can't be read.</summary>
    public static int GetInt(this JsonNode value, string key)
    {
        try
        {
            return (int)value[key]!;
        }
        catch (Exception error) // malformed JSON can cause any kind of exception
        {
            UniformLogger.Exception(_tag, key, error);
            return 0;
        }
    }

    /// <summary>Returns the items of an array, up to the first one that can't be read.</summary>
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
        catch (Exception error) // malformed JSON can cause any kind of exception
        {
            UniformLogger.Warn(_tag, $"{key}: {error.Message}");
        }
        return items;
    }
}
