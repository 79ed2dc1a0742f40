using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal static partial class JObjectExtend
{
    /// <summary>Returns a number; 0 if it can't be read.</summary>
    public static int GetInt(this JsonNode value, string key)
    {
        try
        {
            return (int)value[key]!;
        }
        catch (Exception error) // unexpected JSON can cause any kind of exception
        {
            UniformLogger.Exception(_tag, key, error);
            return 0;
        }
    }

    /// <summary>Returns the numbers in an array, up to the first one that can't be read.</summary>
    public static List<int> GetIntArray(this JsonNode value, string key) => GetArray(value, key, static item => (int)item);
}
