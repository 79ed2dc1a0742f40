namespace Vantor.Engine;

/// <summary>Caches recently shaped texts. Shaping chooses and places the glyphs that show a text's characters.</summary>
internal static class ShapedTexts
{
    private const int _maxRecent = 2000;

    /// <summary>Maximum length of cached texts. Longer texts are rarely shown twice and would take up much memory.</summary>
    private const int _maxCachedLength = 200;

    private static readonly Lock _lock = new();

    /// <summary>The texts that were used last. When this cache is full, it replaces <see cref="_older"/>.</summary>
    private static Dictionary<(string Text, bool WithTags), ShapedText> _recent = [];
    private static Dictionary<(string Text, bool WithTags), ShapedText> _older = [];

    /// <summary>The end of a shortened text: three dots, because Chinese fonts draw the ellipsis character at half height.</summary>
    public static ShapedText Ellipsis { get; } = ShapedText.Shape(RichText.Parse("...", withTags: false));

    /// <summary>The hyphen that a soft hyphen becomes at the end of a line.</summary>
    public static ShapedText Hyphen { get; } = ShapedText.Shape(RichText.Parse("-", withTags: false));

    public static void Clear()
    {
        lock (_lock)
        {
            (_recent, _older) = ([], []);
        }
    }

    public static ShapedText Get(string text, bool withTags)
    {
        if (text.Length > _maxCachedLength)
        {
            return ShapedText.Shape(RichText.Parse(text, withTags));
        }
        lock (_lock)
        {
            if (_recent.TryGetValue((text, withTags), out var shaped))
            {
                return shaped;
            }
            if (_recent.Count >= _maxRecent)
            {
                (_older, _recent) = (_recent, []);
            }
            if (!_older.TryGetValue((text, withTags), out shaped))
            {
                shaped = ShapedText.Shape(RichText.Parse(text, withTags));
            }
            return _recent[(text, withTags)] = shaped;
        }
    }
}
