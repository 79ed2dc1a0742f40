namespace Vantor.SDK;

/// <summary>URL-encodes texts in the form that the web services expect.</summary>
internal static class URLEncodeHelper
{
    /// <summary>Encodes a value for a query.</summary>
    /// <param name="isPlusForSpace">Whether spaces become "+", as in web forms. Otherwise they become "%20", and colons aren't encoded.</param>
    public static string EscapeURL(string text, bool isPlusForSpace = false)
    {
        if (text == "")
        {
            return "";
        }
        UniformLogger.Info(nameof(URLEncodeHelper), $"isPlusForSpace:{isPlusForSpace}");
        return isPlusForSpace ? WWWTranscoder.Encode(text, "+") : WWWTranscoder.DataEncode(text).Replace("%3a", ":");
    }

    /// <summary>Encodes a value for a form or a signature.</summary>
    /// <param name="isUpper">Whether codes such as "%3A" have upper-case letters. Signatures need them.</param>
    public static string EscapeData(string text, bool isUpper = false) => WWWTranscoder.DataEncode(text, isUpper);
}
