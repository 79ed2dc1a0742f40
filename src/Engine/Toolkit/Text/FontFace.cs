using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>A font that can shape and draw text at any size.</summary>
internal sealed class FontFace
{
    /// <summary>Proportional widths. Without this feature, Chinese fonts draw some characters, such as ’ and “, as wide as a Chinese one.</summary>
    private static readonly Feature[] _proportional = [new(Tag.Parse("pwid"))];

    private readonly SKTypeface _typeface;
    private readonly Font _shaper;
    private readonly int _unitsPerEm;

    public FontFace(SKTypeface typeface)
    {
        _typeface = typeface;
        _unitsPerEm = Math.Max(typeface.UnitsPerEm, 16); // the smallest value of a valid font
        // A font with one of these tables has coloured glyphs.
        IsColored = typeface.GetTableSize(MakeTag("CBDT")) > 0 || typeface.GetTableSize(MakeTag("sbix")) > 0 || typeface.GetTableSize(MakeTag("COLR")) > 0;
        var face = new Face((_, tag) => ReadTable(typeface, tag)) { UnitsPerEm = _unitsPerEm };
        _shaper = new Font(face);
        _shaper.SetScale(_unitsPerEm, _unitsPerEm);
    }

    /// <summary>Whether the glyphs are coloured pictures, such as emoji, which ignore the colour and the outline of the text.</summary>
    public bool IsColored { get; }

    public bool Contains(int character) => _shaper.TryGetNominalGlyph(character, out var glyph) && glyph != 0;

    /// <summary>Replaces the characters in a buffer with glyphs of this font.</summary>
    /// <param name="isChinese">Whether punctuation is as wide as Chinese characters.</param>
    public void Shape(HarfBuzzSharp.Buffer buffer, bool isChinese) => _shaper.Shape(buffer, isChinese ? [] : _proportional);

    /// <summary>Converts font units to fractions of the font size.</summary>
    public float ToEm(int units) => (float)units / _unitsPerEm;

    public SKFont AtSize(float size, bool bold, bool italic) => new(_typeface, size)
    {
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        // The interface font is bold. Fonts without a bold style are thickened to match, and so are bold parts of a text.
        Embolden = !IsColored && (bold || !_typeface.IsBold),
        SkewX = italic ? -0.2f : 0,
    };

    /// <summary>Returns the number by which a font names a table: its four letters, one byte each.</summary>
    private static uint MakeTag(string name) => ((uint)name[0] << 24) | ((uint)name[1] << 16) | ((uint)name[2] << 8) | name[3];

    private static Blob ReadTable(SKTypeface typeface, Tag tag)
    {
        if (!typeface.TryGetTableData(tag, out var table) || table.Length == 0)
        {
            return Blob.Empty;
        }
        var memory = Marshal.AllocCoTaskMem(table.Length);
        Marshal.Copy(table, 0, memory, table.Length);
        return new Blob(memory, table.Length, MemoryMode.ReadOnly, () => Marshal.FreeCoTaskMem(memory));
    }
}
