using System.Text;

namespace Vantor.SDK;

/// <summary>URL-encodes texts: special and non-ASCII characters become "%" with the hexadecimal digits of their UTF-8 bytes.</summary>
internal static class WWWTranscoder
{
    private const string _urlForbidden = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";

    /// <summary>Encodes a text, with "%20" for spaces.</summary>
    /// <param name="isUpper">Whether the hexadecimal digits are capital letters.</param>
    public static string DataEncode(string text, bool isUpper = false) => Encode(text, "%20", isUpper);

    /// <param name="space">What a space is replaced with, such as "+".</param>
    /// <param name="isUpper">Whether the hexadecimal digits are capital letters.</param>
    public static string Encode(string text, string space, bool isUpper = false)
    {
        var escaped = new StringBuilder();
        foreach (var value in Encoding.UTF8.GetBytes(text))
        {
            _ = value switch
            {
                (byte)' ' => escaped.Append(space),
                > 0x1F and < 0x7F when !_urlForbidden.Contains((char)value) => escaped.Append((char)value),
                _ => escaped.Append('%').Append(value.ToString(isUpper ? "X2" : "x2")),
            };
        }
        return escaped.ToString();
    }
}
