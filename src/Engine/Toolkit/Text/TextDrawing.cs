using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The glyphs of a layout, ready to be drawn in one block per colour.</summary>
internal sealed class TextDrawing
{
    private static readonly SKPaint _paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    private readonly TextLayout _layout;

    /// <summary>The glyphs by colour. The colour is null for text that no tag has coloured.</summary>
    private readonly List<(SKColor? Color, SKTextBlob Glyphs)> _letters = [];

    /// <summary>Glyphs that have their own colours.</summary>
    private readonly List<SKTextBlob> _emoji = [];
    private readonly List<(string Name, SKRect Box)> _pictures = [];
    private readonly Dictionary<(FontFace Face, float Size, bool Bold, bool Italic), SKFont> _fonts = [];

    public TextDrawing(TextLayout layout, int visibleCharacters)
    {
        _layout = layout;
        VisibleCharacters = visibleCharacters;
        var builders = new Dictionary<(SKColor? Color, bool IsEmoji), SKTextBlobBuilder>();
        foreach (var line in layout.Lines)
        {
            AddLine(line, builders);
        }
        foreach (var ((color, isEmoji), builder) in builders)
        {
            using (builder)
            {
                if (builder.Build() is not { } glyphs)
                {
                    continue;
                }
                if (isEmoji)
                {
                    _emoji.Add(glyphs);
                }
                else
                {
                    _letters.Add((color, glyphs));
                }
            }
        }
    }

    /// <summary>Number of characters that are drawn, counted from the start of the text.</summary>
    public int VisibleCharacters { get; }

    /// <summary>Draws the shadow, the outline and the letters, and then the emoji and the inline pictures.</summary>
    /// <param name="findPicture">Finds an inline picture by its name; null to use the theme's icons.</param>
    /// <param name="pictureLift">Distance by which inline pictures are raised.</param>
    public void Draw(SKCanvas canvas, SKColor color, TextLook look, Func<string, Sprite?>? findPicture, float pictureLift)
    {
        var width = look.OutlineWidth * _layout.FontSize;
        if (look.Shadow.Alpha > 0)
        {
            DrawBehind(look.Shadow, TextLook.ShadowDrop, look.Outline.Alpha > 0 ? width : 0);
        }
        if (look.Outline.Alpha > 0)
        {
            DrawBehind(look.Outline, look.OutlineDrop, width);
        }
        _paint.Style = SKPaintStyle.Fill;
        foreach (var (tagColor, glyphs) in _letters)
        {
            _paint.Color = tagColor is { } ownColor ? ownColor.WithAlpha((byte)(ownColor.Alpha * color.Alpha / 255)) : color;
            canvas.DrawText(glyphs, 0, 0, _paint);
        }
        _paint.Color = SKColors.White.WithAlpha(color.Alpha);
        foreach (var glyphs in _emoji)
        {
            canvas.DrawText(glyphs, 0, 0, _paint);
        }
        foreach (var (name, box) in _pictures)
        {
            DrawPicture(canvas, name, SKRect.Create(box.Left, box.Top - pictureLift, box.Width, box.Height), findPicture);
        }

        void DrawBehind(SKColor shade, float drop, float stroke)
        {
            _paint.Color = shade.WithAlpha((byte)(shade.Alpha * color.Alpha / 255));
            _paint.Style = stroke > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            _paint.StrokeWidth = stroke;
            foreach (var (_, glyphs) in _letters)
            {
                canvas.DrawText(glyphs, 0, drop, _paint);
            }
        }
    }

    private static void DrawPicture(SKCanvas canvas, string name, SKRect box, Func<string, Sprite?>? findPicture)
    {
        try
        {
            var sprite = findPicture == null ? Theme.Current?.FindIcon(name) : findPicture(name);
            if (sprite != null)
            {
                sprite.Draw(canvas, box);
            }
        }
        catch (Exception error)
        {
            Log.Error(error, $"picture \"{name}\" in a text");
        }
    }

    private void AddLine(in TextLine line, Dictionary<(SKColor? Color, bool IsEmoji), SKTextBlobBuilder> builders)
    {
        var clusters = _layout.Shaped.Clusters;
        for (var i = line.First; i < line.VisibleEnd && clusters[i].Start < VisibleCharacters;)
        {
            var run = clusters[i].Run;
            var style = _layout.Shaped.Runs[run].Style;
            if (style.Picture != null)
            {
                _pictures.Add((style.Picture.Name, _layout.PictureBox(i, line)));
                i++;
                continue;
            }
            var from = i;
            var glyphCount = 0;
            for (; i < line.VisibleEnd && clusters[i].Run == run && clusters[i].Start < VisibleCharacters; i++)
            {
                glyphCount += clusters[i].Kind == ClusterKind.Text ? clusters[i].GlyphCount : 0;
            }
            AddGlyphs(_layout.Shaped, from, i, glyphCount, line.Baseline, _layout.SizeOf(from), builders);
        }
        var isWholeLineVisible = line.VisibleEnd == line.First || clusters[line.VisibleEnd - 1].End <= VisibleCharacters;
        if (line.Tail != null && isWholeLineVisible)
        {
            AddTail(line, line.Tail, builders);
        }
    }

    private void AddGlyphs(
        ShapedText shaped, int from, int to, int glyphCount, float baseline, float size,
        Dictionary<(SKColor? Color, bool IsEmoji), SKTextBlobBuilder> builders)
    {
        if (glyphCount == 0)
        {
            return;
        }
        var run = shaped.Runs[shaped.Clusters[from].Run];
        var buffer = GetOrAddBuilder(run.Style.Color, run.Face.IsColored, builders).AllocatePositionedRun(FontOf(run, size), glyphCount);
        var ids = buffer.Glyphs;
        var positions = buffer.Positions;
        var next = 0;
        for (var i = from; i < to; i++)
        {
            var cluster = shaped.Clusters[i];
            for (var g = cluster.FirstGlyph; cluster.Kind == ClusterKind.Text && g < cluster.FirstGlyph + cluster.GlyphCount; g++)
            {
                var glyph = shaped.Glyphs[g];
                ids[next] = glyph.Id;
                positions[next++] = new SKPoint(_layout.LeftOf(i) + (glyph.X * size), baseline + (glyph.Y * size));
            }
        }
    }

    /// <summary>Adds the dots of a line that was shortened, or the hyphen of a divided word.</summary>
    private void AddTail(in TextLine line, ShapedText tail, Dictionary<(SKColor? Color, bool IsEmoji), SKTextBlobBuilder> builders)
    {
        var size = _layout.FontSize;
        var lastRun = line.VisibleEnd > line.First ? _layout.Shaped.Runs[_layout.Shaped.Clusters[line.VisibleEnd - 1].Run] : tail.Runs[0];
        var fromRight = lastRun.ParagraphLevel % 2 == 1; // odd levels are read from right to left
        var x = fromRight ? line.X : line.X + line.Width - (tail.Width * size);
        var builder = GetOrAddBuilder(lastRun.Style.Color, isEmoji: false, builders);
        var buffer = builder.AllocatePositionedRun(FontOf(tail.Runs[0], size), tail.Clusters.Count);
        for (var i = 0; i < tail.Clusters.Count; i++)
        {
            buffer.Glyphs[i] = tail.Glyphs[i].Id;
            buffer.Positions[i] = new SKPoint(x, line.Baseline);
            x += tail.Clusters[i].Advance * size;
        }
    }

    private SKFont FontOf(in GlyphRun run, float size)
    {
        var key = (run.Face, size, run.Style.Bold, run.Style.Italic);
        if (!_fonts.TryGetValue(key, out var font))
        {
            _fonts[key] = font = run.Face.AtSize(size, run.Style.Bold, run.Style.Italic);
        }
        return font;
    }

    private static SKTextBlobBuilder GetOrAddBuilder(
        SKColor? color, bool isEmoji, Dictionary<(SKColor? Color, bool IsEmoji), SKTextBlobBuilder> builders)
    {
        if (!builders.TryGetValue((color, isEmoji), out var builder))
        {
            builders[(color, isEmoji)] = builder = new SKTextBlobBuilder();
        }
        return builder;
    }
}
