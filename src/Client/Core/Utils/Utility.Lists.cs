using System.Globalization;

namespace Vantor;

/// <summary>Lists and dictionaries in one text: "1;2;3", "a,1;b,2". Nothing in them is no text at all.</summary>
public static partial class Utility
{
    public static string? ListToStr<T>(IReadOnlyCollection<T> list, char separator) => list.Count == 0 ? null : string.Join(separator, list);

    public static string? DicToStr<K, V>(IReadOnlyCollection<KeyValuePair<K, V>> dic, char separator) =>
        dic.Count == 0 ? null : string.Join(separator, dic.Select(static entry => $"{entry.Key},{entry.Value}"));

    /// <summary>A piece that isn't a T is an error.</summary>
    public static List<T>? GetListFromStr<T>(string? text, char separator) =>
        text.IsNullOrEmpty() ? null : [.. text!.Split(separator).Select(static piece => (T)Convert.ChangeType(piece, typeof(T), CultureInfo.CurrentCulture))];

    /// <summary>Pieces without a comma are skipped; a key that comes twice is an error.</summary>
    public static Dictionary<string, string>? StrToDic(string? text, char separator) =>
        text.IsNullOrEmpty()
            ? null
            : text!.Split(separator).Select(static piece => piece.Split(',')).Where(static parts => parts.Length > 1).ToDictionary(static parts => parts[0], static parts => parts[1]);
}
