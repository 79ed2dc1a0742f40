using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// A laid-out text: its lines, the boxes of its characters, its links, and its drawing. Positions count from the upper left
/// corner of the text's box, and y points down. Character indices don't count tags.
/// </summary>
public sealed partial class TextLayout
{
    /// <summary>
    /// Line height above the baseline, as a fraction of the font size. Equal for all scripts, so that lines are as high in every language.
    /// </summary>
    private const float _ascent = 0.985f;
    /// <summary>Line height below the baseline, as a fraction of the font size.</summary>
    private const float _descent = 0.265f;

    /// <summary>
    /// Height above the baseline at which inline pictures are centred: the middle of capital letters, as a fraction of the font
    /// size.
    /// </summary>
    private const float _middle = 0.36f;

    /// <summary>Length by which a text may exceed its box, because of rounding errors.</summary>
    private const float _tolerance = 0.01f;
    private const char _softHyphen = '\u00AD';

    // Widths as multiples of the font size.
    private static readonly float _dotsWidth = ShapedTexts.Ellipsis.Width;
    private static readonly float _hyphenWidth = ShapedTexts.Hyphen.Width;

    private readonly ShapedText _shaped;
    private readonly TextFormat _format;
    private readonly List<TextLine> _lines = [];

    /// <summary>Left edge of each <see cref="Cluster"/>, which is usually a single character.</summary>
    private readonly float[] _x;
    /// <summary>The glyphs at their positions, without a colour. Null before the first drawing.</summary>
    private TextDrawing? _drawing;

    private TextLayout(ShapedText shaped, TextFormat format)
    {
        _shaped = shaped;
        _format = format;
        _x = new float[shaped.Clusters.Count];
        FontSize = format.Size;
    }

    /// <summary>The characters without tags, including those that were cut off.</summary>
    public string Text => _shaped.Source.Text;

    public IReadOnlyList<TextLink> Links => _shaped.Source.Links;

    /// <summary>The font size of the format, or a smaller one if the text was shrunk to fit.</summary>
    public float FontSize { get; private set; }

    /// <summary>Width and height of the text.</summary>
    public Vector2 Size { get; private set; }

    public int LineCount => _lines.Count;

    /// <summary>Whether a part of the text was cut off because it didn't fit.</summary>
    public bool IsCut { get; private set; }

    internal ShapedText Shaped => _shaped;

    internal TextFormat Format => _format;

    /// <summary>The recorded painting of this text, and the values with which a label recorded it. Labels with the same text share it.</summary>
    internal (Color Color, TextLook? Look, int VisibleCharacters, SKPicture? Painting) CachedPainting { get; set; }

    internal List<TextLine> Lines => _lines;

    /// <param name="withTags">Whether tags have an effect. If not, they are shown as written.</param>
    public static TextLayout Make(string text, TextFormat format, bool withTags = true) =>
        Make(ShapedTexts.Get(text, withTags), format);

    internal static TextLayout Make(ShapedText shaped, TextFormat format)
    {
        var layout = new TextLayout(shaped, format);
        if (!layout.TryFontSize(format.Size) && format.MinSize > 0 && format.MinSize < format.Size)
        {
            layout.Shrink();
        }
        layout.Cut();
        layout.Place();
        return layout;
    }

    /// <summary>Returns the characters of a line, from Start up to but not including End.</summary>
    public (int Start, int End) LineCharacters(int line)
    {
        var (first, next) = (_lines[line].First, _lines[line].Next);
        return first == next ? (Text.Length, Text.Length) : (_shaped.Clusters[first].Start, _shaped.Clusters[next - 1].End);
    }

    /// <summary>Returns the boxes around the characters from start up to but not including end, one for each line.</summary>
    public List<SKRect> BoxesOf(int start, int end)
    {
        var boxes = new List<SKRect>();
        foreach (var line in _lines)
        {
            var (left, right) = (float.PositiveInfinity, float.NegativeInfinity);
            for (var i = line.First; i < line.Next; i++)
            {
                var cluster = _shaped.Clusters[i];
                if (cluster.End > start && cluster.Start < end && cluster.Kind != ClusterKind.NewLine)
                {
                    var (from, to) = GetEdges(i, Math.Max(start, cluster.Start), Math.Min(end, cluster.End));
                    (left, right) = (Math.Min(left, from), Math.Max(right, to));
                }
            }
            if (left <= right)
            {
                boxes.Add(new SKRect(left, line.Top, right, line.Top + line.Height));
            }
        }
        return boxes;
    }

    /// <summary>Returns the index of the character at a point, or -1.</summary>
    public int CharacterAt(SKPoint point)
    {
        foreach (var line in _lines)
        {
            if (point.Y < line.Top || point.Y >= line.Top + line.Height)
            {
                continue;
            }
            for (var i = line.First; i < line.VisibleEnd; i++)
            {
                var cluster = _shaped.Clusters[i];
                for (var c = cluster.Start; c < cluster.End; c++)
                {
                    var (from, to) = GetEdges(i, c, c + 1);
                    if (point.X >= from && point.X < to)
                    {
                        return c;
                    }
                }
            }
        }
        return -1;
    }

    /// <summary>Returns the index in <see cref="Links"/> of the link at a point, or -1.</summary>
    public int LinkAt(SKPoint point)
    {
        var character = CharacterAt(point);
        for (var i = 0; character >= 0 && i < Links.Count; i++)
        {
            if (character >= Links[i].Start && character < Links[i].End)
            {
                return i;
            }
        }
        return -1;
    }

    /// <summary>Returns the place of a caret before a character, as a box without width.</summary>
    public SKRect CaretBox(int character)
    {
        var index = Math.Max(_lines.FindLastIndex(line => line.First < line.Next && _shaped.Clusters[line.First].Start <= character), 0);
        var line = _lines[index];
        var x = line.X;
        if (character >= Text.Length && index < _lines.Count - 1)
        {
            line = _lines[^1]; // an empty line at the end of the text
            x = line.X;
        }
        else
        {
            for (var i = line.First; i < line.Next; i++)
            {
                var cluster = _shaped.Clusters[i];
                if (cluster.Kind != ClusterKind.NewLine && cluster.Start < character)
                {
                    var (left, right) = GetEdges(i, cluster.Start, Math.Min(character, cluster.End));
                    x = IsRightToLeft(i) ? left : right;
                }
                else if (cluster.Start >= character)
                {
                    if (cluster.Kind != ClusterKind.NewLine)
                    {
                        x = IsRightToLeft(i) ? _x[i] + Advance(i) : _x[i];
                    }
                    break;
                }
            }
        }
        return new SKRect(x, line.Top, x, line.Top + line.Height);
    }

    /// <summary>Returns the caret position that is nearest to a point.</summary>
    public int CaretAt(SKPoint point)
    {
        var index = _lines.FindIndex(line => point.Y < line.Top + line.Height);
        var line = _lines[index < 0 ? _lines.Count - 1 : index];
        var (nearest, distance) = (line.First < _shaped.Clusters.Count ? _shaped.Clusters[line.First].Start : Text.Length, float.PositiveInfinity);
        for (var i = line.First; i < line.Next; i++)
        {
            var cluster = _shaped.Clusters[i];
            if (cluster.Kind == ClusterKind.NewLine)
            {
                break;
            }
            var (start, end) = IsRightToLeft(i) ? (_x[i] + Advance(i), _x[i]) : (_x[i], _x[i] + Advance(i));
            if (MathF.Abs(start - point.X) < distance)
            {
                (nearest, distance) = (cluster.Start, MathF.Abs(start - point.X));
            }
            // The position after the space that ends a wrapped line is shown on the next line.
            var isOnNext = cluster.Kind == ClusterKind.Space && i == line.Next - 1 && line.Next < _shaped.Clusters.Count;
            if (!isOnNext && MathF.Abs(end - point.X) < distance)
            {
                (nearest, distance) = (cluster.End, MathF.Abs(end - point.X));
            }
        }
        return nearest;
    }

    /// <summary>Draws the text with the upper left corner of its box at 0, 0.</summary>
    /// <param name="visibleCharacters">Number of characters that are drawn, counted from the start of the text.</param>
    /// <param name="pictures">Finds an inline picture by its name; null to use the theme's icons.</param>
    /// <param name="pictureLift">Distance by which inline pictures are raised.</param>
    public void Draw(SKCanvas canvas, SKColor color, TextLook look, int visibleCharacters = int.MaxValue, Func<string, Sprite?>? pictures = null, float pictureLift = 0)
    {
        if (_drawing == null || _drawing.VisibleCharacters != visibleCharacters)
        {
            _drawing = new TextDrawing(this, visibleCharacters);
        }
        _drawing.Draw(canvas, color, look, pictures, pictureLift);
    }

    /// <summary>Returns the text as pixels. The bitmap is as large as the text with its outline.</summary>
    public SKBitmap ToBitmap(SKColor color, TextLook look, float scale)
    {
        var margin = look.Margin(FontSize);
        var bitmap = new SKBitmap((int)MathF.Ceiling((Size.X + (2 * margin)) * scale) + 1, (int)MathF.Ceiling((Size.Y + (2 * margin)) * scale) + 1);
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        canvas.Translate(margin - (_lines.Count == 0 ? 0 : _lines.Min(line => line.X)), margin - (_lines.Count == 0 ? 0 : _lines[0].Top));
        Draw(canvas, color, look);
        return bitmap;
    }

    internal float LeftOf(int cluster) => _x[cluster];

    /// <summary>Returns the width of a cluster.</summary>
    internal float Advance(int cluster) => _shaped.Clusters[cluster].Advance * SizeOf(cluster);

    /// <summary>Returns the font size of a character or the height of a picture.</summary>
    internal float SizeOf(int cluster)
    {
        var style = _shaped.Runs[_shaped.Clusters[cluster].Run].Style;
        return style.Picture?.Size ?? style.Size ?? FontSize;
    }

    /// <summary>Returns the box of a picture, which is centred on the capital letters beside it.</summary>
    internal SKRect PictureBox(int cluster, in TextLine line)
    {
        var size = SizeOf(cluster);
        var middle = line.Baseline - (_middle * (_shaped.Runs[_shaped.Clusters[cluster].Run].Style.Size ?? FontSize));
        return new SKRect(_x[cluster], middle - (size / 2), _x[cluster] + Advance(cluster), middle + (size / 2));
    }

    private bool IsRightToLeft(int cluster) => _shaped.Runs[_shaped.Clusters[cluster].Run].Level % 2 == 1;

    /// <summary>Returns the left and the right edge of some characters in a cluster. The characters share the cluster's width equally.</summary>
    private (float From, float To) GetEdges(int index, int start, int end)
    {
        var cluster = _shaped.Clusters[index];
        var width = Advance(index) / (cluster.End - cluster.Start);
        return IsRightToLeft(index)
            ? (_x[index] + ((cluster.End - end) * width), _x[index] + ((cluster.End - start) * width))
            : (_x[index] + ((start - cluster.Start) * width), _x[index] + ((end - cluster.Start) * width));
    }

    /// <summary>Finds the largest font size at which the text fits, to half a unit.</summary>
    private void Shrink()
    {
        var (low, high) = (_format.MinSize, _format.Size);
        while (high - low > 0.5f)
        {
            var middle = (low + high) / 2;
            (low, high) = TryFontSize(middle) ? (middle, high) : (low, middle);
        }
        if (TryFontSize(low) || !FitsInHeight())
        {
            return;
        }
        // This text has a word that is too long for a line even at the smallest size. If the text is short and may be cut, it stays small, so that more
        // letters are visible. Otherwise, it gets its full size back.
        const int shortTextLines = 2;
        if (_format.Cuts && _lines.Count <= shortTextLines)
        {
            return;
        }
        TryFontSize(_format.Size);
        if (!FitsInHeight())
        {
            TryFontSize(low);
        }

        bool FitsInHeight() => _lines.Sum(static line => line.Height) <= _format.Height;
    }

    /// <summary>Breaks the text into lines at a font size. Returns whether they fit into the box without breaking a word.</summary>
    private bool TryFontSize(float size)
    {
        FontSize = size;
        if (!BreakLines(mayEndEarly: false))
        {
            return false;
        }
        var lines = _lines.Count;
        // Two lines have only one break, which AddLastLine has already moved to a better position.
        if (!_format.WrapsChineseEvenly || lines <= 2 || !Text.AsSpan().ContainsAny(_chinesePunctuation))
        {
            return true;
        }
        // End the lines of Chinese text at punctuation marks, unless it then needs more lines.
        return (BreakLines(mayEndEarly: true) && _lines.Count == lines) || BreakLines(mayEndEarly: false);
    }

    /// <summary>Breaks the text into lines. Returns whether they fit into the box without breaking a word.</summary>
    /// <param name="mayEndEarly">Whether lines of Chinese text may end a little earlier, at a punctuation mark or between two words.</param>
    private bool BreakLines(bool mayEndEarly)
    {
        _lines.Clear();
        var limit = _format.Wraps ? _format.Width + _tolerance : float.PositiveInfinity;
        var isWordBroken = false;
        var (first, lastBreak, width) = (0, 0, 0f);
        for (var i = 0; i < _shaped.Clusters.Count; i++)
        {
            var cluster = _shaped.Clusters[i];
            if (cluster.CanBreakBefore && (!IsSoftHyphen(i - 1) || width + (_hyphenWidth * FontSize) <= limit))
            {
                lastBreak = i;
            }
            if (cluster.Kind == ClusterKind.NewLine)
            {
                AddLastLine(first, i + 1); // the last line of the paragraph
                (first, lastBreak, width) = (i + 1, i + 1, 0);
                continue;
            }
            var advance = Advance(i);
            if (width + advance > limit && cluster.Kind != ClusterKind.Space && i > first && (lastBreak > first || CanBreakWordBefore(i)))
            {
                isWordBroken |= lastBreak <= first;
                var next = lastBreak > first ? lastBreak : i;
                if (mayEndEarly)
                {
                    next = FindStartOfLine(previousStart: first, latestStart: next);
                }
                AddLine(first, next);
                (first, lastBreak, width) = (next, next, 0);
                for (var moved = next; moved < i; moved++)
                {
                    width += Advance(moved);
                }
            }
            width += advance;
        }
        AddLastLine(first, _shaped.Clusters.Count);
        var height = 0f;
        var widest = 0f;
        foreach (var line in _lines)
        {
            (height, widest) = (height + line.Height, Math.Max(widest, line.Width));
        }
        return !isWordBroken && height <= _format.Height + _tolerance && widest <= _format.Width + _tolerance;
    }

    private bool IsSoftHyphen(int cluster) => Text[_shaped.Clusters[cluster].Start] == _softHyphen;

    /// <summary>
    /// Whether a word that is longer than a line can continue on the next line. If the format cuts texts, this is only possible
    /// in scripts that don't show where words end, such as Thai.
    /// </summary>
    private bool CanBreakWordBefore(int cluster) => !_format.Cuts || !LineBreaks.ShowsWordEnds(Text[_shaped.Clusters[cluster].Start]);

    /// <summary>Adds a line with the clusters from <paramref name="first"/> up to but not including <paramref name="next"/>.</summary>
    private void AddLine(int first, int next)
    {
        var end = next;
        while (end > first && _shaped.Clusters[end - 1].Kind is ClusterKind.NewLine or ClusterKind.Space)
        {
            end--;
        }
        var (width, textSize, pictureSize) = (0f, first == next ? FontSize : 0f, 0f);
        for (var i = first; i < next; i++)
        {
            width += i < end ? Advance(i) : 0;
            if (_shaped.Clusters[i].Kind == ClusterKind.Picture)
            {
                pictureSize = Math.Max(pictureSize, SizeOf(i));
            }
            else
            {
                textSize = Math.Max(textSize, SizeOf(i));
            }
        }
        textSize = textSize == 0 ? FontSize : textSize;
        var endsWithHyphen = next > first && next < _shaped.Clusters.Count && IsSoftHyphen(next - 1);
        width += endsWithHyphen ? _hyphenWidth * FontSize : 0;
        var ascent = Math.Max(_ascent * textSize, (pictureSize / 2) + (_middle * textSize));
        var descent = Math.Max(_descent * textSize, (pictureSize / 2) - (_middle * textSize));
        var extra = (ascent + descent) * (_format.LineSpacing - 1);
        _lines.Add(new TextLine
        {
            First = first,
            VisibleEnd = end,
            Next = next,
            Width = width,
            Baseline = ascent + (extra / 2),
            Height = ascent + descent + extra,
            Tail = endsWithHyphen ? ShapedTexts.Hyphen : null,
        });
    }

    /// <summary>Removes the lines below the box and shortens lines that are too long, if the format asks for it.</summary>
    private void Cut()
    {
        if (!_format.Cuts)
        {
            return;
        }
        var height = 0f;
        for (var i = 0; i < _lines.Count; i++)
        {
            height += _lines[i].Height;
            if (i > 0 && height > _format.Height + _tolerance)
            {
                _lines.RemoveRange(i, _lines.Count - i);
                Shorten(i - 1);
                break;
            }
        }
        for (var i = 0; i < _lines.Count; i++)
        {
            if (_lines[i].Width > _format.Width + _tolerance)
            {
                Shorten(i);
            }
        }
    }

    /// <summary>Replaces the end of a line with dots.</summary>
    private void Shorten(int index)
    {
        var line = _lines[index];
        var dots = _dotsWidth * FontSize;
        var room = _format.Width - dots;
        var width = line.Width - (line.Tail == null ? 0 : _hyphenWidth * FontSize);
        while (line.VisibleEnd > line.First && (width > room || _shaped.Clusters[line.VisibleEnd - 1].Kind == ClusterKind.Space))
        {
            line.VisibleEnd--;
            width -= Advance(line.VisibleEnd);
        }
        line.Width = width + dots;
        line.Tail = ShapedTexts.Ellipsis;
        IsCut = true;
        _lines[index] = line;
    }

    /// <summary>Sets the positions of all lines and clusters according to the alignment.</summary>
    private void Place()
    {
        var (width, height) = (0f, 0f);
        foreach (var line in _lines)
        {
            (width, height) = (Math.Max(width, line.Width), height + line.Height);
        }
        Size = new Vector2(width, height);
        var boxWidth = float.IsFinite(_format.Width) ? _format.Width : width;
        var boxHeight = float.IsFinite(_format.Height) ? _format.Height : height;
        // The values of Alignment count from left to right and from top to bottom, three in a row.
        var top = (boxHeight - height) * ((int)_format.Alignment / 3 / 2f);
        for (var i = 0; i < _lines.Count; i++)
        {
            var line = _lines[i];
            line.Top = top;
            line.Baseline += top;
            line.X = (boxWidth - line.Width) * ((int)_format.Alignment % 3 / 2f);
            top += line.Height;
            _lines[i] = line;
            PlaceClusters(line);
        }
    }

    /// <summary>Sets the left edge of every cluster in a line, in visual order.</summary>
    private void PlaceClusters(in TextLine line)
    {
        if (line.First == line.Next)
        {
            return;
        }
        var fromRight = _shaped.Runs[_shaped.Clusters[line.First].Run].ParagraphLevel % 2 == 1;
        var x = line.X + (fromRight && line.Tail != null ? line.Tail.Width * FontSize : 0);
        foreach (var (from, to) in GetRunsFromLeftToRight(line.First, line.VisibleEnd))
        {
            var leftwards = IsRightToLeft(from);
            for (var i = leftwards ? to - 1 : from; i >= from && i < to; i += leftwards ? -1 : 1)
            {
                _x[i] = x;
                x += Advance(i);
            }
        }
        // The spaces after the visible text continue in the direction of the paragraph.
        x = fromRight ? line.X : x;
        for (var i = line.VisibleEnd; i < line.Next; i++)
        {
            x -= fromRight ? Advance(i) : 0;
            _x[i] = x;
            x += fromRight ? 0 : Advance(i);
        }
    }

    /// <summary>
    /// Returns the runs of a line from left to right. For each level of <see cref="Bidi"/>, from the highest to 1, neighbouring runs with at least this
    /// level are put in reverse order.
    /// </summary>
    private List<(int From, int To)> GetRunsFromLeftToRight(int first, int end)
    {
        var parts = new List<(int From, int To)>();
        var highest = 0;
        for (var i = first; i < end;)
        {
            var from = i;
            while (i < end && _shaped.Clusters[i].Run == _shaped.Clusters[from].Run)
            {
                i++;
            }
            parts.Add((from, i));
            highest = Math.Max(highest, Level(parts[^1]));
        }
        for (var level = highest; level > 0; level--)
        {
            for (var i = 0; i < parts.Count; i++)
            {
                var from = i;
                while (i < parts.Count && Level(parts[i]) >= level)
                {
                    i++;
                }
                parts.Reverse(from, i - from);
            }
        }
        return parts;

        int Level((int From, int To) part) => _shaped.Runs[_shaped.Clusters[part.From].Run].Level;
    }
}
