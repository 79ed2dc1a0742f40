using System.Globalization;

namespace Vantor;

/// <content>Reads lists from texts such as "1;2;3".</content>
public static partial class Utility
{
    /// <summary>Reads a list from text; null if the text is empty. Throws if an element can't be converted to <typeparamref name="T"/>.</summary>
    public static List<T>? GetListFromStr<T>(string? text, char separator) =>
        text.IsNullOrEmpty() ? null : [.. text!.Split(separator).Select(static piece => (T)Convert.ChangeType(piece, typeof(T), CultureInfo.CurrentCulture))];
}
