using System.Text.RegularExpressions;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// Shows a text, which can have tags: <c>color</c>, <c>size</c>, <c>b</c>, <c>i</c>, <c>quad</c> for pictures, and <c>a</c> for links.
/// Sizes are up to date right after a change. Character indices don't count tags. Positions are in the element's own space.
/// </summary>
public partial class Label : Graphic
{
    [Saved] private string _text = "";
    [Saved] private float _fontSize = 20;
    [Saved] private float _minFontSize;
    [Saved] private float _lineSpacing = 1;
    [Saved] private Alignment _alignment = Alignment.MiddleCenter;
    [Saved] private bool _wraps = true;
    [Saved] private bool _cuts;
    [Saved] private bool _hasTags = true;
    [Saved] private TextLook _look = TextLook.Plain;
    [Saved] private Func<string, Sprite?>? _pictures;
    [Saved] private float _pictureLift;
    [Saved] private string _linkColor = "";

    private int _visibleCharacters = int.MaxValue;
    private ShapedText? _shaped;
    private TextLayout? _layout;
    private TextFormat _layoutFormat;
    private Vector2? _unwrappedSize;
    private (float Width, float Height)? _wrappedSize;

    /// <summary>The text with its tags. Null is stored as an empty text.</summary>
    public string Text
    {
        get => _text;
        set
        {
            if (_text != (value ?? ""))
            {
                _shaped = null;
                Set(ref _text, value ?? "");
            }
        }
    }

    public float FontSize { get => _fontSize; set => Set(ref _fontSize, value); }

    /// <summary>Smallest font size to which the text shrinks if it doesn't fit; 0 if it never shrinks.</summary>
    public float MinFontSize { get => _minFontSize; set => Set(ref _minFontSize, value); }

    /// <summary>Distance between lines, as a multiple of the usual distance.</summary>
    public float LineSpacing { get => _lineSpacing; set => Set(ref _lineSpacing, value); }

    public Alignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// <summary>Whether long lines are wrapped.</summary>
    public bool Wraps { get => _wraps; set => Set(ref _wraps, value); }

    /// <summary>Whether text that doesn't fit is cut off and ends in dots.</summary>
    public bool Cuts { get => _cuts; set => Set(ref _cuts, value); }

    /// <summary>Whether tags have an effect. If not, they are shown as written, which suits text that players type.</summary>
    public bool HasTags
    {
        get => _hasTags;
        set
        {
            if (_hasTags != value)
            {
                _shaped = null;
                Set(ref _hasTags, value);
            }
        }
    }

    /// <summary>Outline and shadow.</summary>
    public TextLook Look { get => _look; set => Set(ref _look, value); }

    /// <summary>Returns the picture for the name in a quad tag. If this function is null, the icons of the <see cref="Theme"/> are used.</summary>
    public Func<string, Sprite?>? Pictures { get => _pictures; set => Set(ref _pictures, value); }

    /// <summary>Distance by which pictures are raised above the middle of the letters beside them.</summary>
    public float PictureLift { get => _pictureLift; set => Set(ref _pictureLift, value); }

    /// <summary>Number of characters that are drawn. The layout is always that of the whole text.</summary>
    public int VisibleCharacters
    {
        get => _visibleCharacters;
        set
        {
            if (_visibleCharacters != value)
            {
                _visibleCharacters = value;
                SetDirty();
            }
        }
    }

    /// <summary>The characters without tags, including those that are cut off or not drawn yet.</summary>
    public string PlainText => Layout.Text;

    public IReadOnlyList<TextLink> Links => Layout.Links;

    public int LineCount => Layout.LineCount;

    /// <summary>The width without wrapping, and the height at the current width.</summary>
    public override Vector2 PreferredSize
    {
        get
        {
            _unwrappedSize ??= Shaped.GetLayout(Format with { Wraps = false, Width = float.PositiveInfinity, Height = float.PositiveInfinity, MinSize = 0 }).Size;
            var width = RectTransform.Size.X;
            if (!_wraps || width <= 0 || _unwrappedSize.Value.X <= width)
            {
                return _unwrappedSize.Value;
            }
            return new Vector2(_unwrappedSize.Value.X, GetHeightForWidth(width));
        }
    }

    /// <summary>The laid-out text. Positions count from the upper left, and y points down.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = RectTransform.Size;
            var format = Format with { Width = Math.Max(size.X, 0), Height = Math.Max(size.Y, 0) };
            if (_layout == null || _layoutFormat != format)
            {
                _layoutFormat = format;
                _layout = Shaped.GetLayout(format);
            }
            return _layout;
        }
    }

    /// <summary>The text as glyphs, which don't depend on size and width. Cached, because shaping is slow.</summary>
    private ShapedText Shaped => _shaped ??= ShapedTexts.Get(
        _linkColor == "" ? _text : LinkPattern().Replace(_text, $"$1<color={_linkColor}>$2</color></a>"), _hasTags);

    private TextFormat Format => new()
    {
        Size = _fontSize,
        MinSize = _minFontSize,
        LineSpacing = _lineSpacing,
        Alignment = _alignment,
        Wraps = _wraps,
        WrapsChineseEvenly = _hasTags, // off for text without tags: players type it, and its line breaks would change as they type
        Cuts = _cuts,
    };

    /// <summary>
    /// Sets the language of all texts, because fonts draw some Chinese characters differently for each language. Labels that already show a text don't
    /// change.
    /// </summary>
    /// <param name="code">The language code, such as "zh-Hant"; empty for the usual characters of the font.</param>
    public static void SetLanguage(string code)
    {
        Fonts.Language = new(code);
        ShapedTexts.Clear();
    }

    /// <summary>
    /// Prepares a text typed by players for use among tags: tags in it are shown as written. Piled-up accents and rows of empty lines are shortened,
    /// because they would take up the space of other texts.
    /// </summary>
    public static string Escape(string typed) =>
        ExcessiveRepeatsPattern().Replace(typed, "$1$2").Replace("<", "<\u2060"); // the invisible character keeps "<" from beginning a tag

    /// <summary>Returns the height of the text if its lines have a given width.</summary>
    public float GetHeightForWidth(float width)
    {
        if (_wrappedSize is not { } known || known.Width != width)
        {
            _wrappedSize = known = (width, Shaped.GetLayout(Format with { Width = width, Height = float.PositiveInfinity, MinSize = 0 }).Size.Y);
        }
        return known.Height;
    }

    /// <summary>Returns the boxes around the characters from start up to but not including end, one for each line.</summary>
    public List<Rect> BoxesOf(int start, int end)
    {
        var rect = RectTransform.Rect;
        return Layout.BoxesOf(start, end).ConvertAll(box => new Rect(rect.X + box.Left, rect.Max.Y - box.Bottom, box.Width, box.Height));
    }

    /// <summary>Returns the index of the character at a point, or -1.</summary>
    public int CharacterAt(Vector2 point) => Layout.CharacterAt(ToLayout(point));

    /// <summary>Returns the link at a point, or null.</summary>
    public TextLink? LinkAt(Vector2 point)
    {
        var link = Layout.LinkAt(ToLayout(point));
        return link < 0 ? null : Links[link];
    }

    internal override SKPicture? Record(SKRect rect)
    {
        var layout = Layout;
        if (layout.Shaped.HasPictures)
        {
            return base.Record(rect); // the pictures may have changed
        }
        var cached = layout.CachedPainting;
        if (cached.Look != _look || cached.Color != Color || cached.VisibleCharacters != _visibleCharacters)
        {
            layout.CachedPainting = cached = (Color, _look, _visibleCharacters, base.Record(rect));
        }
        return cached.Painting;
    }

    /// <summary>Does nothing, because other labels may show the same painting. It is freed when no label uses it any more.</summary>
    internal override void Release(SKPicture painting)
    {
    }

    protected override void Paint(SKCanvas canvas, SKRect rect) =>
        Layout.Draw(canvas, Color.ToSkia(), _look, _visibleCharacters, _pictures, _pictureLift);

    private SKPoint ToLayout(Vector2 point)
    {
        var rect = RectTransform.Rect;
        return new SKPoint(point.X - rect.X, rect.Max.Y - point.Y);
    }

    private void Set<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            (_layout, _unwrappedSize, _wrappedSize) = (null, null, null);
            SetContentDirty();
        }
    }

    [GeneratedRegex(@"(<a href=[^>\s]+>)(.*?)</a>")]
    private static partial Regex LinkPattern();

    [GeneratedRegex(@"(\p{M}{3})\p{M}+|(\n\s*?\n)\s*\n")]
    private static partial Regex ExcessiveRepeatsPattern();
}
