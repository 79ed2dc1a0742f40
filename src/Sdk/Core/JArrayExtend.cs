/*
 * Reads array items as text, with a logged warning instead of an exception for a bad index.
 */
using System.Text.Json.Nodes;

namespace Vantor.SDK;

internal static class JArrayExtend
{
    /// <summary>Empty if it can't be read.</summary>
    public static string GetString(this JsonArray values, int index)
    {
        try
        {
            // A JSON null is a null reference, so ToString throws here.
            return values[index]!.ToString();
        }
        catch (Exception error) when (error is ArgumentOutOfRangeException or NullReferenceException)
        {
            UniformLogger.Warn(nameof(JArrayExtend), $"{index}: {error.Message}");
            return "";
        }
    }
}
