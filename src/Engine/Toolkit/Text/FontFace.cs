using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>One font file, ready to be shaped and drawn at any size.</summary>
internal sealed class FontFace
{
    private readonly SKTypeface _typeface;
    private readonly Font _shaper;
    private readonly int _unitsPerEm;

    public FontFace(SKTypeface typeface)
    {
        _typeface = typeface;
        _unitsPerEm = Math.Max(typeface.UnitsPerEm, 16);
        IsColored = typeface.GetTableSize(Tag("CBDT")) > 0 || typeface.GetTableSize(Tag("sbix")) > 0 || typeface.GetTableSize(Tag("COLR")) > 0;
        var face = new Face((_, tag) => ReadTable(typeface, tag)) { UnitsPerEm = _unitsPerEm };
        _shaper = new Font(face);
        _shaper.SetScale(_unitsPerEm, _unitsPerEm);
    }

    /// <summary>Its glyphs are small pictures: they have no outline and no colour of the text.</summary>
    public bool IsColored { get; }

    public bool Contains(int character) => _shaper.TryGetNominalGlyph(character, out var glyph) && glyph != 0;

    public void Shape(HarfBuzzSharp.Buffer buffer) => _shaper.Shape(buffer);

    /// <summary>From the font's units to fractions of the text's size.</summary>
    public float ToEm(int units) => (float)units / _unitsPerEm;

    public SKFont AtSize(float size, bool bold, bool italic) => new(_typeface, size)
    {
        Subpixel = true,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        // The family is bold already: a font without a bold cut, and bold inside a text, are thickened.
        Embolden = !IsColored && (bold || !_typeface.IsBold),
        SkewX = italic ? -0.2f : 0,
    };

    private static uint Tag(string name) => ((uint)name[0] << 24) | ((uint)name[1] << 16) | ((uint)name[2] << 8) | name[3];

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
