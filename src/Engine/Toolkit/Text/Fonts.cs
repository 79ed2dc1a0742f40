using HarfBuzzSharp;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The main font, and the system's fonts for characters that the main font lacks.</summary>
internal static class Fonts
{
    private static readonly string[] _mainFamilies =
        ["Noto Sans CJK SC", "Noto Sans SC", "Source Han Sans SC", "Noto Sans", "WenQuanYi Zen Hei", "DejaVu Sans", "Liberation Sans"];

    private static readonly string[] _emojiFamilies = ["Noto Color Emoji", "Segoe UI Emoji", "Apple Color Emoji"];

    /// <summary>The code point from which on the emoji font is tried before other fallback fonts.</summary>
    private const int _firstEmoji = 0x1F000;

    /// <summary>The fonts of characters that the main font lacks.</summary>
    private static readonly Dictionary<int, FontFace> _chosen = [];
    private static readonly Dictionary<string, FontFace> _faces = [];

    /// <summary>Number of characters that were found in no font, by block of 256 characters and by script.</summary>
    private static readonly Dictionary<(int Block, Script Script), int> _missing = [];

    public static FontFace Main { get; } = FindMain();

    /// <summary>The language for which the fonts draw all texts. Set with <see cref="Label.SetLanguage"/>.</summary>
    public static Language Language { get; set; } = new("");

    private static FontFace? Emoji { get; } = FindFamily(_emojiFamilies) is { } found ? Add(found) : null;

    /// <summary>Returns the font for a character. If no font has the character, returns the main font, which draws an empty box.</summary>
    /// <param name="current">The preceding character's font. When a character first occurs, this font is tried right after the main font.</param>
    public static FontFace For(int character, FontFace current)
    {
        if (Main.Contains(character))
        {
            return Main;
        }
        if (_chosen.TryGetValue(character, out var face))
        {
            return face;
        }
        face = current.Contains(character) ? current : FindFallback(character);
        _chosen[character] = face;
        return face;
    }

    private static FontFace FindFallback(int character)
    {
        if (character >= _firstEmoji && Emoji != null && Emoji.Contains(character))
        {
            return Emoji;
        }
        foreach (var known in _faces.Values)
        {
            if (known.Contains(character))
            {
                return known;
            }
        }
        // After ten characters without a font, the system isn't asked again about the same script and block of characters, because asking is slow.
        const int maxAttempts = 10;
        var script = UnicodeFunctions.Default.GetScript(character);
        var missing = _missing.GetValueOrDefault((character >> 8, script));
        if (script == Script.Unknown || missing == maxAttempts)
        {
            return Main;
        }
        var typeface = SKFontManager.Default.MatchCharacter("Noto Sans", SKFontStyle.Bold, [], character);
        var face = typeface == null ? Main : Add(typeface);
        if (!face.Contains(character))
        {
            _missing[(character >> 8, script)] = missing + 1;
            return Main;
        }
        return face;
    }

    private static FontFace FindMain()
    {
        var face = Add(FindShipped() ?? FindFamily(_mainFamilies) ?? SKTypeface.Default);
        if (!face.Contains('A'))
        {
            Log.Error("All texts are blank, because no font was found. Install the font Noto Sans CJK.");
        }
        return face;
    }

    /// <summary>Returns the main font from the game's own font files; null in the source tree.</summary>
    private static SKTypeface? FindShipped()
    {
        SKTypeface? first = null;
        var folder = Path.Combine(Folders.Shipped, "fonts");
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
        {
            for (var index = 0; SKFontManager.Default.CreateTypeface(file, index) is { } typeface; index++)
            {
                if (typeface.FamilyName == _mainFamilies[0])
                {
                    return typeface;
                }
                first ??= typeface;
            }
        }
        return first; // macOS only opens the first font of a file. It has the same characters.
    }

    private static FontFace Add(SKTypeface typeface)
    {
        var key = $"{typeface.FamilyName} {typeface.FontWeight} {typeface.PostScriptName}";
        return _faces.TryGetValue(key, out var known) ? known : _faces[key] = new FontFace(typeface);
    }

    private static SKTypeface? FindFamily(string[] families)
    {
        foreach (var family in families)
        {
            // The font manager may return another family that it considers similar.
            var found = SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold);
            if (found != null && found.FamilyName == family)
            {
                return found;
            }
        }
        return null;
    }
}
