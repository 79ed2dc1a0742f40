using System.Net;
using System.Text.RegularExpressions;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Converts a web page to a text with headings, paragraphs and list items. Scripts, styles and pictures are left out.</summary>
/// <remarks>The regular expressions for tags don't backtrack. With backtracking, a page with thousands of unclosed tags would take minutes.</remarks>
internal static partial class WebText
{
    private const RegexOptions _options = RegexOptions.NonBacktracking | RegexOptions.IgnoreCase | RegexOptions.Singleline;

    private static readonly Regex _title = new("<title\\b[^>]*>(.*?)</title>", _options);
    private static readonly Regex _hidden = new(
        string.Join('|', ["<!--.*?-->", .. new[] { "script", "style", "head", "title", "template" }.Select(static name => $"<{name}\\b.*?</{name}>")]), _options);
    private static readonly Regex _heading = new("<h[1-6]\\b[^>]*>(.*?)</h[1-6]>", _options);
    private static readonly Regex _item = new("<li\\b[^>]*>", _options);
    private static readonly Regex _break = new("<br\\s*/?>|</?(p|div|ul|ol|table|tr|section)\\b[^>]*>", _options);
    private static readonly Regex _tag = new("<[^>]*>", _options);
    private static readonly Regex _emptyLines = new(@" *\n(\s*\n)+ *", _options);

    /// <summary>Returns the title of the page and its text.</summary>
    public static (string Title, string Text) Read(string html)
    {
        var title = Plain(_title.Match(html).Groups[1].Value);
        var text = _hidden.Replace(html, "");
        text = Blanks().Replace(text, " ");
        // The characters \u0001 and \u0002 stand for the tags around a heading until the rest of the text has been escaped.
        text = _heading.Replace(text, heading => Plain(heading.Groups[1].Value) == title ? "" : heading.Result("\n\n\u0001$1\u0002\n"));
        text = _item.Replace(text, "\n• ");
        text = _break.Replace(text, "\n");
        text = _tag.Replace(text, "");
        // Angle brackets that are left belong to the page's text, so they must not work as tags.
        text = Label.Escape(WebUtility.HtmlDecode(text));
        text = text.Replace("\u0001", "<size=24><color=#FFC93C>").Replace("\u0002", "</color></size>");
        return (title, _emptyLines.Replace(text, "\n\n").Trim());

        static string Plain(string html) => Label.Escape(WebUtility.HtmlDecode(_tag.Replace(html, "")).Trim());
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
