using System.Text;
using HarfBuzzSharp;

namespace Vantor.Engine;

/// <summary>
/// A text converted to glyphs, measured as fractions of the font size. Shaping is the slow part of the layout, and its result
/// doesn't depend on the size or the width of the label.
/// </summary>
internal sealed class ShapedText
{
    private const int _maxCachedLayouts = 4;

    /// <summary>
    /// Longest distance by which an accent or another part of a letter is moved up or down, as a multiple of the font size. Some Urdu words need 1.6.
    /// Without the limit, players could pile up letters as high as the screen.
    /// </summary>
    private const float _maxShift = 2;

    /// <summary>Held while a text is shaped, because all texts share the buffer.</summary>
    private static readonly Lock _lock = new();
    private static readonly HarfBuzzSharp.Buffer _buffer = new();

    private readonly List<Cluster> _clusters = [];
    private readonly List<GlyphRun> _runs = [];
    private readonly List<Glyph> _glyphs = [];
    private readonly List<TextLayout> _layouts = [];

    /// <summary>Whether the paragraph that is being shaped has Chinese, Japanese or Korean characters, or letters of their width.</summary>
    private bool _isChinese;

    private ShapedText(RichText text) => Source = text;

    public RichText Source { get; }

    /// <summary>The clusters in reading order. A cluster is the smallest unit that can be placed, usually a single character.</summary>
    public List<Cluster> Clusters => _clusters;

    public List<GlyphRun> Runs => _runs;

    public List<Glyph> Glyphs => _glyphs;

    public bool HasPictures { get; private set; }

    /// <summary>Width on one line, as a multiple of the font size. Only right for texts without pictures.</summary>
    public float Width => _clusters.Sum(static cluster => cluster.Advance);

    public static ShapedText Shape(RichText text)
    {
        var shaped = new ShapedText(text);
        lock (_lock)
        {
            var levels = new byte[text.Text.Length]; // the reading direction of each character: odd for right to left
            for (var start = 0; start < text.Text.Length;)
            {
                var length = text.Text.AsSpan(start).IndexOf('\n') + 1;
                length = length == 0 ? text.Text.Length - start : length;
                var paragraphLevel = Bidi.Resolve(text.Text.AsSpan(start, length), levels.AsSpan(start));
                shaped.AddParagraph(start, start + length, levels, paragraphLevel);
                start += length;
            }
        }
        return shaped;
    }

    /// <summary>Returns the layout for a format. Keeps the last few layouts, because lists often show texts again. Only for the main thread.</summary>
    public TextLayout GetLayout(TextFormat format)
    {
        foreach (var known in _layouts)
        {
            if (known.Format == format)
            {
                return known;
            }
        }
        if (_layouts.Count == _maxCachedLayouts)
        {
            _layouts.RemoveAt(0);
        }
        var layout = TextLayout.Make(this, format);
        _layouts.Add(layout);
        return layout;
    }

    /// <summary>Divides a paragraph into runs, in which font, script, direction and style don't change.</summary>
    private void AddParagraph(int start, int end, byte[] levels, int paragraphLevel)
    {
        var text = Source.Text;
        var paragraph = text.AsSpan(start, end - start);
        _isChinese = paragraph.ContainsAnyInRange('\u2E80', '\uD7FF') || paragraph.ContainsAnyInRange('\uFF00', '\uFFEF');
        var span = FindSpan(start);
        var face = Fonts.Main;
        var script = Script.Common;
        var runStart = start;
        for (var i = start; i < end;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var length);
            var (nextFace, nextScript) = (FaceOf(text, i, rune, face), ScriptOf(rune, script));
            var nextSpan = i >= Source.Spans[span].End ? span + 1 : span;
            if (i > runStart && (nextFace != face || nextSpan != span || levels[i] != levels[runStart] || (nextScript != script && script != Script.Common)))
            {
                AddRun(runStart, i, face, script, levels[runStart], paragraphLevel, span);
                runStart = i;
            }
            (face, script, span) = (nextFace, nextScript, nextSpan);
            i += length;
        }
        AddRun(runStart, end, face, script, levels[runStart], paragraphLevel, span);
    }

    /// <summary>Adds the glyphs of a run, and its clusters in reading order.</summary>
    private void AddRun(int start, int end, FontFace face, Script script, int level, int paragraphLevel, int span)
    {
        var run = _runs.Count;
        var style = Source.Spans[span].Style;
        _runs.Add(new GlyphRun(face, style, level, paragraphLevel));
        if (style.Picture != null)
        {
            HasPictures = true;
            var canBreakBefore = CanBreakBefore(start);
            _clusters.Add(new Cluster(start, end, style.Picture.Width, run, _glyphs.Count, GlyphCount: 0, canBreakBefore, ClusterKind.Picture));
            return;
        }
        _buffer.ClearContents();
        _buffer.AddUtf16(Source.Text.AsSpan(), start, end - start);
        _buffer.Direction = level % 2 == 1 ? Direction.RightToLeft : Direction.LeftToRight;
        _buffer.Script = script;
        _buffer.Language = Fonts.Language;
        face.Shape(_buffer, _isChinese);
        var infos = _buffer.GetGlyphInfoSpan();
        var positions = _buffer.GetGlyphPositionSpan();
        var firstCluster = _clusters.Count;
        for (var i = 0; i < infos.Length;)
        {
            var from = i;
            var advance = 0;
            for (; i < infos.Length && infos[i].Cluster == infos[from].Cluster; i++)
            {
                var y = Math.Clamp(-face.ToEm(positions[i].YOffset), -_maxShift, _maxShift);
                _glyphs.Add(new Glyph((ushort)infos[i].Codepoint, face.ToEm(advance + positions[i].XOffset), y));
                advance += positions[i].XAdvance;
            }
            var character = (int)infos[from].Cluster;
            // The end, the possible line break and the kind are only known below, when the clusters are in reading order.
            _clusters.Add(new Cluster(
                character, character, face.ToEm(advance), run, _glyphs.Count - (i - from), i - from, CanBreakBefore: false, ClusterKind.Text));
        }
        if (level % 2 == 1)
        {
            _clusters.Reverse(firstCluster, _clusters.Count - firstCluster);
        }
        for (var i = firstCluster; i < _clusters.Count; i++)
        {
            var cluster = _clusters[i];
            _clusters[i] = cluster with
            {
                End = i + 1 < _clusters.Count ? _clusters[i + 1].Start : end,
                CanBreakBefore = CanBreakBefore(cluster.Start),
                Kind = KindOf(Source.Text[cluster.Start]),
                Advance = GetAdvance(Source.Text[cluster.Start], cluster.Advance),
            };
        }
    }

    /// <summary>Returns the width of a character: that of its glyphs, except for tabs and invisible characters.</summary>
    private static float GetAdvance(char c, float glyphWidth) => c switch
    {
        '\t' => 2, // in multiples of the font size
        _ when IsInvisible(c) => 0,
        _ => glyphWidth,
    };

    private static ClusterKind KindOf(char c) => c switch
    {
        '\n' => ClusterKind.NewLine,
        // A half of a surrogate pair can't be a Rune. It is never a space, so any letter can stand for it.
        _ when IsInvisible(c) || LineBreaks.IsSpace(new Rune(char.IsSurrogate(c) ? 'x' : c)) => ClusterKind.Space,
        _ => ClusterKind.Text,
    };

    /// <summary>Whether a character is invisible, such as a carriage return. Fonts would draw control characters as boxes.</summary>
    private static bool IsInvisible(char c) => char.IsControl(c) || c is '\u2028' or '\u2029';

    /// <summary>Whether a line may end before a character.</summary>
    private bool CanBreakBefore(int index)
    {
        if (index == 0)
        {
            return false;
        }
        Rune.DecodeLastFromUtf16(Source.Text.AsSpan(0, index), out var before, out _);
        Rune.DecodeFromUtf16(Source.Text.AsSpan(index), out var after, out _);
        return LineBreaks.IsAllowed(before, after);
    }

    private int FindSpan(int character)
    {
        var (low, high) = (0, Source.Spans.Count - 1);
        while (low < high)
        {
            var middle = (low + high) / 2;
            (low, high) = Source.Spans[middle].End <= character ? (middle + 1, high) : (low, middle);
        }
        return low;
    }

    /// <summary>
    /// Returns the font for a character. Joiners and spaces stay in the current font, except for spaces after an emoji, which
    /// would be as wide as the emoji.
    /// </summary>
    private static FontFace FaceOf(string text, int index, Rune rune, FontFace current)
    {
        if (IsJoiner(rune))
        {
            return current;
        }
        if (Rune.IsWhiteSpace(rune) || Rune.IsControl(rune))
        {
            return current.IsColored ? Fonts.Main : current;
        }
        if (IsMark(rune))
        {
            Rune.DecodeLastFromUtf16(text.AsSpan(0, index), out var letter, out _);
            return HasMark(current, letter, rune) ? current : Fonts.For(rune.Value, current);
        }
        return FindFontWithMarks(text.AsSpan(index + rune.Utf16SequenceLength), rune, Fonts.For(rune.Value, current));
    }

    /// <summary>Returns a font that has both a letter and its marks, or <paramref name="face"/> if there is none.</summary>
    private static FontFace FindFontWithMarks(ReadOnlySpan<char> following, Rune letter, FontFace face)
    {
        while (Rune.DecodeFromUtf16(following, out var mark, out var length) == System.Buffers.OperationStatus.Done && (IsMark(mark) || IsJoiner(mark)))
        {
            if (IsMark(mark) && !HasMark(face, letter, mark) && Fonts.For(mark.Value, face) is var other && other.Contains(letter.Value))
            {
                return other;
            }
            following = following[length..];
        }
        return face;
    }

    /// <summary>Whether a font has a mark by itself, or the letter with the mark on it.</summary>
    private static bool HasMark(FontFace face, Rune letter, Rune mark) =>
        face.Contains(mark.Value) || (UnicodeFunctions.Default.TryCompose(letter.Value, mark.Value, out var both) && face.Contains(both));

    /// <summary>Whether a character joins its neighbours or changes the one before it, as the skin tones of emoji do.</summary>
    private static bool IsJoiner(Rune rune) => rune.Value is 0x200D or 0x200C or (>= 0xFE00 and <= 0xFE0F) or (>= 0x1F3FB and <= 0x1F3FF);

    /// <summary>Whether a character is an accent or a vowel sign on the letter before it.</summary>
    private static bool IsMark(Rune rune) => !IsJoiner(rune) && Rune.GetUnicodeCategory(rune)
        is System.Globalization.UnicodeCategory.NonSpacingMark
        or System.Globalization.UnicodeCategory.EnclosingMark
        or System.Globalization.UnicodeCategory.SpacingCombiningMark;

    /// <summary>Returns the script of a character. Digits, punctuation and the like belong to the script of the text before them.</summary>
    private static Script ScriptOf(Rune rune, Script current)
    {
        if (rune.Value < 128)
        {
            return Rune.IsLetter(rune) ? Script.Latin : current;
        }
        var script = UnicodeFunctions.Default.GetScript(rune.Value);
        return script == Script.Common || script == Script.Inherited || script == Script.Unknown ? current : script;
    }
}

/// <summary>The kinds of clusters, the smallest parts into which a text is divided.</summary>
internal enum ClusterKind : byte
{
    /// <summary>Visible characters, such as a letter or a digit.</summary>
    Text,
    Space,
    NewLine,
    Picture,
}

/// <summary>Characters that are placed as a unit, from Start up to but not including End, with their glyphs from left to right.</summary>
/// <param name="Advance">Width as a multiple of the font size; for a picture, as a multiple of its height.</param>
/// <param name="Run">Index of the run to which the cluster belongs.</param>
/// <param name="FirstGlyph">Index of the first glyph of the cluster.</param>
/// <param name="CanBreakBefore">Whether a line may end before the cluster.</param>
internal readonly record struct Cluster(
    int Start, int End, float Advance, int Run, int FirstGlyph, int GlyphCount, bool CanBreakBefore, ClusterKind Kind);

/// <summary>Adjacent clusters with the same font, style and direction.</summary>
/// <param name="Level">The reading direction: an odd number for right to left.</param>
/// <param name="ParagraphLevel">The reading direction of the whole paragraph, also odd for right to left.</param>
internal readonly record struct GlyphRun(FontFace Face, SpanStyle Style, int Level, int ParagraphLevel);

/// <summary>The number of a glyph in its font, and its position in its cluster as a multiple of the font size. y points down.</summary>
internal readonly record struct Glyph(ushort Id, float X, float Y);
