using System.Text;

namespace Vantor.SDK;

/// <summary>Escapes texts as the maker's services expect it in queries and forms.</summary>
internal static class URLEncodeHelper
{
    private const string _forbidden = "@&;:<>=?\"'/\\!#%+$,{}|^[]` ";

    /// <summary>For a query: there a colon stays as it is.</summary>
    /// <param name="isPlusForSpace">As forms of web pages have it.</param>
    public static string EscapeURL(string text, bool isPlusForSpace = false) => EscapeData(text).Replace("%20", isPlusForSpace ? "+" : "%20").Replace("%3a", ":");

    /// <summary>For a form, and for what is signed.</summary>
    public static string EscapeData(string text, bool isUpper = false)
    {
        var escaped = new StringBuilder();
        foreach (var value in Encoding.UTF8.GetBytes(text))
        {
            if (value is > 0x1F and < 0x7F && !_forbidden.Contains((char)value))
            {
                escaped.Append((char)value);
                continue;
            }
            escaped.Append('%').Append(value.ToString(isUpper ? "X2" : "x2"));
        }
        return escaped.ToString();
    }
}
