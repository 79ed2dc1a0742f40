using System.Globalization;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A text whose tags have been read: the visible characters, and spans with their styles. Unknown and unclosed tags stay visible as text.
/// </summary>
internal sealed class RichText
{
    /// <summary>Stands for an inline picture in <see cref="Text"/>.</summary>
    public const char Picture = '\uFFFC';

    /// <summary>The tags that need a closing tag.</summary>
    private static readonly string[] _pairs = ["color", "size", "b", "i", "a", "link"];

    private RichText(string text, List<TextSpan> spans, List<TextLink> links)
    {
        Text = text;
        Spans = spans;
        Links = links;
    }

    /// <summary>The characters as shown, without tags.</summary>
    public string Text { get; }

    /// <summary>The spans in order. They cover the whole text.</summary>
    public IReadOnlyList<TextSpan> Spans { get; }

    public IReadOnlyList<TextLink> Links { get; }

    public static RichText Parse(string source, bool withTags)
    {
        if (!withTags || !source.Contains('<'))
        {
            return new RichText(source, source.Length == 0 ? [] : [new TextSpan(source.Length, default)], []);
        }
        var tags = DropUnpaired(FindTags(source));
        var text = new System.Text.StringBuilder(source.Length);
        var spans = new List<TextSpan>();
        var links = new List<TextLink>();
        var styles = new Stack<SpanStyle>();
        styles.Push(default);
        var copiedEnd = 0;
        foreach (var tag in tags)
        {
            Append(source.AsSpan(copiedEnd, tag.Start - copiedEnd), styles.Peek());
            copiedEnd = tag.End;
            if (tag.Picture != null)
            {
                Append([Picture], styles.Peek() with { Picture = tag.Picture });
            }
            else if (tag.Closes)
            {
                var ended = styles.Pop();
                if (tag.Name is "a" or "link")
                {
                    links[ended.Link - 1] = links[ended.Link - 1] with { End = text.Length }; // links count from 1, and 0 means none
                }
            }
            else
            {
                styles.Push(Open(tag, styles.Peek()));
            }
        }
        Append(source.AsSpan(copiedEnd), styles.Peek());
        return new RichText(text.ToString(), spans, links);

        void Append(ReadOnlySpan<char> part, SpanStyle spanStyle)
        {
            if (part.Length == 0)
            {
                return;
            }
            text.Append(part);
            if (spans.Count > 0 && spans[^1].Style == spanStyle && spanStyle.Picture == null)
            {
                spans[^1] = spans[^1] with { End = text.Length };
                return;
            }
            spans.Add(new TextSpan(text.Length, spanStyle));
        }

        SpanStyle Open(in Tag tag, SpanStyle outer)
        {
            switch (tag.Name)
            {
                case "color":
                    return outer with { Color = ParseColor(tag.Value) };
                case "size":
                    return outer with { Size = ParseSize(tag.Value) };
                case "b":
                    return outer with { Bold = true };
                case "i":
                    return outer with { Italic = true };
                default:
                    links.Add(new TextLink(tag.Value, text.Length, text.Length));
                    return outer with { Link = links.Count };
            }
        }
    }

    private static List<Tag> FindTags(string source)
    {
        const int maxTagLength = 256; // without a limit, a text with thousands of "<" would take very long
        var tags = new List<Tag>();
        for (var start = source.IndexOf('<'); start >= 0; start = source.IndexOf('<', start + 1))
        {
            var end = source.AsSpan(start, Math.Min(source.Length - start, maxTagLength)).IndexOf('>');
            if (end > 0 && ReadTag(source, start, start + end + 1) is { } tag)
            {
                tags.Add(tag);
                start = tag.End - 1;
            }
        }
        return tags;
    }

    /// <summary>Returns the tag between two angle brackets, or null if its name is unknown or its value is invalid.</summary>
    private static Tag? ReadTag(string source, int start, int end)
    {
        var inner = source.AsSpan(start + 1, end - start - 2).Trim();
        if (inner.StartsWith("/"))
        {
            var closed = FindTagName(inner[1..].Trim());
            return closed == null ? null : new Tag(start, end, closed, Closes: true);
        }
        var length = inner.IndexOfAny(' ', '=', '/');
        var name = length < 0 ? inner : inner[..length];
        var rest = length < 0 ? default : inner[length..];
        if (name.Equals("quad", StringComparison.OrdinalIgnoreCase) || name.Equals("sprite", StringComparison.OrdinalIgnoreCase))
        {
            return ReadPicture(rest) is { } picture ? new Tag(start, end, "quad", Picture: picture) : null;
        }
        var known = FindTagName(name);
        var value = known == "a" ? Attribute(rest, "href") : Unquote(rest.TrimStart('='));
        return known switch
        {
            "b" or "i" when rest.Length == 0 => new Tag(start, end, known),
            "color" when ParseColor(value) != null => new Tag(start, end, known, value),
            "size" when ParseSize(value) != null => new Tag(start, end, known, value),
            "a" or "link" when value.Length > 0 => new Tag(start, end, known, value),
            _ => null,
        };
    }

    /// <summary>Returns the pictures, and those tags that are both opened and closed.</summary>
    private static List<Tag> DropUnpaired(List<Tag> tags)
    {
        var open = new List<int>();
        var openCounts = new Dictionary<string, int>();
        var kept = new bool[tags.Count];
        for (var i = 0; i < tags.Count; i++)
        {
            var tag = tags[i];
            if (tag.Picture != null)
            {
                kept[i] = true;
            }
            else if (!tag.Closes)
            {
                open.Add(i);
                openCounts[tag.Name] = openCounts.GetValueOrDefault(tag.Name) + 1;
            }
            else if (openCounts.GetValueOrDefault(tag.Name) > 0)
            {
                // Searches backwards for the opening tag, and drops unclosed tags on the way.
                for (var found = false; !found; open.RemoveAt(open.Count - 1))
                {
                    var name = tags[open[^1]].Name;
                    openCounts[name]--;
                    found = name == tag.Name;
                    kept[open[^1]] = found;
                }
                kept[i] = true;
            }
        }
        return [.. tags.Where((_, i) => kept[i])];
    }

    /// <summary>
    /// Reads the attributes of a picture, such as <c>name=gold size=20 width=1</c>. If they begin with a set, as in <c>="faces" index=3</c>, the picture's
    /// name is faces_3. Returns null if the picture has no name.
    /// </summary>
    private static InlinePicture? ReadPicture(ReadOnlySpan<char> attributes)
    {
        var name = Attribute(attributes, "name");
        if (attributes.StartsWith("="))
        {
            var set = attributes[1..];
            var space = set.IndexOf(' ');
            name = $"{Unquote(space < 0 ? set : set[..space])}_{Attribute(attributes, "index")}";
        }
        if (name.Length == 0)
        {
            return null;
        }
        var width = Attribute(attributes, "width");
        return new InlinePicture(name, ParseSize(Attribute(attributes, "size")), ParseRatio(width) ?? 1);
    }

    private static string Attribute(ReadOnlySpan<char> attributes, string name)
    {
        var at = attributes.IndexOf($" {name}=", StringComparison.OrdinalIgnoreCase) + 1;
        if (at < 1 || at + name.Length >= attributes.Length || attributes[at + name.Length] != '=')
        {
            return "";
        }
        var value = attributes[(at + name.Length + 1)..];
        if (value.Length > 0 && value[0] is '"' or '\'')
        {
            var end = value[1..].IndexOf(value[0]);
            return end < 0 ? "" : value.Slice(1, end).ToString();
        }
        var space = value.IndexOf(' ');
        return (space < 0 ? value : value[..space]).TrimEnd('/').ToString();
    }

    private static string? FindTagName(ReadOnlySpan<char> name)
    {
        foreach (var known in _pairs)
        {
            if (name.Equals(known, StringComparison.OrdinalIgnoreCase))
            {
                return known;
            }
        }
        return null;
    }

    private static string Unquote(ReadOnlySpan<char> value) => value.Trim().Trim('"').Trim('\'').ToString();

    private static SKColor? ParseColor(string value) => Color.TryParse(value, out var color) ? color.ToSkia() : null;

    /// <summary>Returns a positive number, limited to 500; null if the text isn't one.</summary>
    private static float? ParseSize(string value) =>
        float.TryParse(value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var size) && size > 0
            ? Math.Min(size, 500)
            : null;

    /// <summary>Returns a width as a multiple of the height, such as "1.5" or "150%"; null if the text isn't one.</summary>
    private static float? ParseRatio(string value)
    {
        if (value.EndsWith('%'))
        {
            return ParseSize(value[..^1]) / 100;
        }
        return ParseSize(value) is { } ratio ? Math.Min(ratio, 50) : null;
    }

    private readonly record struct Tag(int Start, int End, string Name, string Value = "", bool Closes = false, InlinePicture? Picture = null);
}
