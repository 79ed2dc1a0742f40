using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Reads JSON members that may be missing or have the wrong type.</summary>
internal static partial class JObjectExtend
{
    private const string _tag = nameof(JObjectExtend);

    /// <summary>Returns the JSON text in the form that the web services expect: without any spaces, even inside strings.</summary>
    public static string ToSimpleString(this JsonNode value) => value.ToJsonString().Replace(" ", "");

    /// <summary>Returns the items of an array, up to the first one that can't be read.</summary>
    public static List<string> GetStringArray(this JsonNode value, string key) => GetArray(value, key, static item => item.ToString());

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
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Warn(_tag, $"{key}: {error.Message}");
        }
        return items;
    }
}
