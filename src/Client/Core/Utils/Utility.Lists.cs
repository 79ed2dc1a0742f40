using System.Globalization;

namespace Vantor;

/// <summary>Converts lists and dictionaries to text and text to lists and dictionaries: "1;2;3", "a,1;b,2". Empty ones become null.</summary>
public static partial class Utility
{
    /// <summary>Reads a list from text. Throws if an element can't be converted to <typeparamref name="T"/>.</summary>
    public static List<T>? GetListFromStr<T>(string? text, char separator) =>
        text.IsNullOrEmpty() ? null : [.. text!.Split(separator).Select(static piece => (T)Convert.ChangeType(piece, typeof(T), CultureInfo.CurrentCulture))];
}
