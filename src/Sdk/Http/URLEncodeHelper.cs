namespace Vantor.SDK;

/// <summary>Escapes texts as the maker's services expect it in queries and forms.</summary>
internal static class URLEncodeHelper
{
    /// <summary>For a query.</summary>
    /// <param name="isPlusForSpace">As forms of web pages have it. Otherwise a colon stays as it is, too.</param>
    public static string EscapeURL(string text, bool isPlusForSpace = false)
    {
        if (text == "")
        {
            return "";
        }
        UniformLogger.Info(nameof(URLEncodeHelper), $"isPlusForSpace:{isPlusForSpace}");
        return isPlusForSpace ? WWWTranscoder.Encode(text, "+") : WWWTranscoder.DataEncode(text).Replace("%3a", ":");
    }

    /// <summary>For a form, and for what is signed.</summary>
    public static string EscapeData(string text, bool isUpper = false) => WWWTranscoder.DataEncode(text, isUpper);
}
