using System.Net;
using System.Text.RegularExpressions;

namespace Vantor.UI.CommonDialogBox;

/// <summary>Converts a web page to a text with headings, paragraphs and list items. Scripts and everything that would load are left out.</summary>
internal static partial class WebText
{
    /// <summary>Returns the title of the page and its text.</summary>
    public static (string Title, string Text) Read(string html)
    {
        var title = Plain(Title().Match(html).Groups[1].Value);
        var text = Unseen().Replace(html, "");
        text = Blanks().Replace(text, " ");
        text = Heading().Replace(text, heading => Plain(heading.Groups[1].Value) == title ? "" : heading.Result("\n\n\u0001$1\u0002\n"));
        text = Item().Replace(text, "\n• ");
        text = Break().Replace(text, "\n");
        text = Tag().Replace(text, "");
        // Angle brackets that are left belong to the page's text, so they must not work as tags.
        text = Label.Escape(WebUtility.HtmlDecode(text));
        text = text.Replace("\u0001", "<size=24><color=#FFC93C>").Replace("\u0002", "</color></size>");
        return (title, EmptyLines().Replace(text, "\n\n").Trim());

        static string Plain(string html) => Label.Escape(WebUtility.HtmlDecode(Tag().Replace(html, "")).Trim());
    }

    [GeneratedRegex("<title\\b[^>]*>(.*?)</title>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Title();

    [GeneratedRegex("<!--.*?-->|<(script|style|head|title|template)\\b.*?</\\1>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Unseen();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();

    [GeneratedRegex("<h[1-6]\\b[^>]*>(.*?)</h[1-6]>", RegexOptions.IgnoreCase)]
    private static partial Regex Heading();

    [GeneratedRegex("<li\\b[^>]*>", RegexOptions.IgnoreCase)]
    private static partial Regex Item();

    [GeneratedRegex("<br\\s*/?>|</?(p|div|ul|ol|table|tr|section)\\b[^>]*>", RegexOptions.IgnoreCase)]
    private static partial Regex Break();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@" *\n(\s*\n)+ *")]
    private static partial Regex EmptyLines();
}
