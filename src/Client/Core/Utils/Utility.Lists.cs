using System.Globalization;

namespace Vantor;

/// <summary>Lists and dictionaries in one text: "1;2;3", "a,1;b,2". Nothing in them is no text at all.</summary>
public static partial class Utility
{
    /// <summary>A piece that isn't a T is an error.</summary>
    public static List<T>? GetListFromStr<T>(string? text, char separator) =>
        text.IsNullOrEmpty() ? null : [.. text!.Split(separator).Select(static piece => (T)Convert.ChangeType(piece, typeof(T), CultureInfo.CurrentCulture))];
}
