using System.Text;

namespace Vantor.SDK;

/// <summary>Writes a text with plain letters only: of all others, the bytes in hexadecimal digits.</summary>
internal static class WWWTranscoder
{
    private const string _urlForbidden = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";

    /// <summary>For data: a space is no exception.</summary>
    public static string DataEncode(string text, bool isUpper = false) => Encode(text, "%20", isUpper);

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
