using System.Text.RegularExpressions;

/// <summary>Adds formatting tags to a part of a text, or removes them. The methods return null if an argument is invalid, such as an empty text.</summary>
public static class MsgFactory
{
    /// <summary>Whether tags are added to the text or removed from it.</summary>
    public enum ProcessType
    {
        ADD = 0,
        REMOVE = 1,
    }

    /// <param name="startIndex">For ADD, the index of the first character that gets tags. For REMOVE, the index of the opening tag. Negative for the whole text.</param>
    /// <param name="length">Number of characters that get tags. If the text is shorter, the result is null.</param>
    public static string? ProcessLink(string text, ProcessType type, string linkId, int startIndex = -1, int length = 1) =>
        type == ProcessType.ADD && linkId == "" ? null : Processing(text, type, startIndex, length, @"<link=\w+>", "</link>", $"<link={linkId}>");

    /// <inheritdoc cref="ProcessLink"/>
    public static string? ProcessUnderline(string text, ProcessType type, int startIndex = -1, int length = 1) => Processing(text, type, startIndex, length, "<u>", "</u>");

    /// <inheritdoc cref="ProcessLink"/>
    public static string? ProcessItalics(string text, ProcessType type, int startIndex = -1, int length = 1) => Processing(text, type, startIndex, length, "<i>", "</i>");

    /// <inheritdoc cref="ProcessLink"/>
    public static string? ProcessStrikethrough(string text, ProcessType type, int startIndex = -1, int length = 1) => Processing(text, type, startIndex, length, "<s>", "</s>");

    /// <inheritdoc cref="ProcessLink"/>
    public static string? ProcessSuperscript(string text, ProcessType type, int startIndex = -1, int length = 1) => Processing(text, type, startIndex, length, "<sup>", "</sup>");

    /// <inheritdoc cref="ProcessLink"/>
    public static string? ProcessSubscript(string text, ProcessType type, int startIndex = -1, int length = 1) => Processing(text, type, startIndex, length, "<sub>", "</sub>");

    /// <inheritdoc cref="ProcessLink"/>
    public static string? ProcessBold(string text, ProcessType type, int startIndex = -1, int length = 1) => Processing(text, type, startIndex, length, "<b>", "</b>");

    /// <param name="color">Three, four or six hexadecimal digits, without "#".</param>
    public static string? ProcessColor(string text, ProcessType type, string color, int startIndex = -1, int length = 1) =>
        type == ProcessType.ADD && color.Length is not (3 or 4 or 6) ? null : Processing(text, type, startIndex, length, "<color=#[A-Za-z0-9]+>", "</color>", $"<color=#{color}>");

    /// <param name="openingPattern">Regular expression for the opening tags to remove.</param>
    /// <param name="openingTag">The opening tag to add; null if the pattern is the tag itself.</param>
    private static string? Processing(string text, ProcessType type, int start, int length, string openingPattern, string closing, string? openingTag = null)
    {
        if (text == "" || start >= text.Length || text.Length < length || (type == ProcessType.ADD && (length < 1 || start + length > text.Length)))
        {
            return null;
        }
        return (type, start) switch
        {
            (ProcessType.ADD, < 0) => $"{openingTag ?? openingPattern}{text}{closing}",
            (ProcessType.ADD, _) => text.Insert(start + length, closing).Insert(start, openingTag ?? openingPattern),
            (ProcessType.REMOVE, < 0) => Regex.Replace(text, $"{openingPattern}|{closing}", ""),
            (ProcessType.REMOVE, _) => RemoveNearest(text, start, openingPattern, closing),
            _ => text,
        };
    }

    /// <summary>Removes the last opening tag at or before the index or, if there is none, the first one after it. Then removes the next closing tag.</summary>
    private static string RemoveNearest(string text, int start, string openingPattern, string closing)
    {
        var tags = Regex.Matches(text, openingPattern);
        if ((tags.LastOrDefault(tag => tag.Index <= start) ?? tags.FirstOrDefault()) is { } nearest)
        {
            text = text.Remove(nearest.Index, nearest.Length);
        }
        var end = text.IndexOf(closing, Math.Min(start, text.Length), StringComparison.Ordinal);
        return end < 0 ? text : text.Remove(end, closing.Length);
    }
}
