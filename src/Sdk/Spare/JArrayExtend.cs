using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Extension methods for JSON arrays.</summary>
internal static class JArrayExtend
{
    /// <summary>Returns an item as text; empty if it is missing or null.</summary>
    public static string GetString(this JsonArray values, int index)
    {
        try
        {
            return values[index]!.ToString();
        }
        catch (Exception error) when (error is ArgumentOutOfRangeException or NullReferenceException)
        {
            UniformLogger.Warn(nameof(JArrayExtend), $"{index}: {error.Message}");
            return "";
        }
    }
}
