using Material.Icons;
using SkiaSharp;

namespace Vantor.Engine;

/// <summary>
/// The looks of the whole interface, read from one file: colours, tones, shapes and styles. A tone is a light and a dark colour that belong together. A
/// style is a set of values for the elements of skins.
/// </summary>
public sealed class Theme
{
    /// <summary>The values that a layer of a shape can have. "line" is the width of a line along its edge, "count" the number of rays, "outline" the colour around an icon.</summary>
    private static readonly string[] _layerValues = ["inset", "radius", "fill", "line", "count", "icon", "outline", "corners"];

    private readonly Dictionary<string, SKColor> _colors = new() { ["white"] = SKColors.White, ["black"] = SKColors.Black, ["clear"] = SKColors.Transparent };
    private readonly Dictionary<string, (SKColor Light, SKColor Dark)> _tones = [];
    private readonly Dictionary<string, Markup> _shapes = [];
    private readonly Dictionary<(string Element, string Style), IReadOnlyList<MarkupAttribute>> _styles = [];
    /// <summary>The shapes that were built so far, by shape and tone.</summary>
    private readonly Dictionary<(string Shape, string Tone), ShapeSprite> _builtShapes = [];
    private readonly Dictionary<(string Icon, SKColor Color, SKColor Outline), IconSprite> _icons = [];

    /// <summary>The theme that labels and skins use.</summary>
    public static Theme? Current { get; set; }

    public IEnumerable<string> Shapes => _shapes.Keys;

    public IEnumerable<string> Tones => _tones.Keys;

    public static Theme Parse(string file, string xml)
    {
        var theme = new Theme();
        foreach (var group in Markup.Parse(file, xml).Children)
        {
            foreach (var entry in group.Children)
            {
                theme.Add(group, entry);
            }
        }
        foreach (var shape in theme._shapes.Values)
        {
            theme.FindShape(shape.Name, theme._tones.Keys.First()); // reports mistakes in the layers right away
        }
        return theme;
    }

    /// <summary>Returns a colour from its name or "#RRGGBB", optionally with an opacity in percent ("ink/75"); null if it is unknown.</summary>
    public SKColor? FindColor(string text)
    {
        var slash = text.IndexOf('/');
        var name = slash < 0 ? text : text[..slash];
        if (!_colors.TryGetValue(name, out var color))
        {
            if (!Color.TryParse(name, out var parsed))
            {
                return null;
            }
            color = parsed.ToSkia();
        }
        if (slash < 0)
        {
            return color;
        }
        return byte.TryParse(text.AsSpan(slash + 1), out var percent) && percent <= 100 ? color.WithAlpha((byte)(color.Alpha * percent / 100)) : null;
    }

    /// <summary>Returns a shape in a tone, or null if the theme has no such shape or tone.</summary>
    public ShapeSprite? FindShape(string name, string tone)
    {
        if (_builtShapes.TryGetValue((name, tone), out var sprite))
        {
            return sprite;
        }
        if (!_shapes.TryGetValue(name, out var shape) || !_tones.TryGetValue(tone, out var colors))
        {
            return null;
        }
        // In the layers of the shape, these names stand for the colours of the tone.
        _colors["tone"] = colors.Light;
        _colors["tone-dark"] = colors.Dark;
        _colors["tone-mid"] = Mix(colors.Light, colors.Dark);
        sprite = new ShapeSprite(name, shape.Has("size") ? shape.Pair("size") : null, [.. shape.Children.Select(ReadLayer)]);
        return _builtShapes[(name, tone)] = sprite;
    }

    /// <summary>Returns an icon of the icon set, or null if there is none with this name.</summary>
    public IconSprite? FindIcon(string name, SKColor color, SKColor outline)
    {
        if (_icons.TryGetValue((name, color, outline), out var icon))
        {
            return icon;
        }
        return Enum.TryParse<MaterialIconKind>(name, out var kind) && !char.IsAsciiDigit(name[0]) // TryParse also accepts numbers
            ? _icons[(name, color, outline)] = new IconSprite(kind, color, outline)
            : null;
    }

    /// <summary>Returns an icon in the usual colours of icons, or null if there is none with this name.</summary>
    public IconSprite? FindIcon(string name) => FindIcon(name, _colors["cream"], _colors["ink"]);

    /// <summary>Returns the values that a style gives an element, or null if there is none. The style "" has an element's default values.</summary>
    internal IReadOnlyList<MarkupAttribute>? FindStyle(string element, string style) => _styles.GetValueOrDefault((element, style));

    internal IEnumerable<string> StylesOf(string element) => _styles.Keys.Where(key => key.Element == element && key.Style != "").Select(key => key.Style);

    private void Add(Markup group, Markup entry)
    {
        switch (group.Name)
        {
            case "Colors":
                _colors[entry.Name] = ReadColor(entry, "value");
                break;
            case "Tones":
                _tones[entry.Name] = (ReadColor(entry, "light"), ReadColor(entry, "dark"));
                break;
            case "Shapes":
                _shapes[entry.Name] = entry;
                break;
            case "Styles":
                _styles[(entry.Name, entry.Text("style"))] = [.. entry.Attributes.Where(value => value.Name != "style")];
                break;
            default:
                throw group.Error($"a theme can only contain Colors, Tones, Shapes and Styles, not {group.Name}");
        }
    }

    private ShapeLayer ReadLayer(Markup layer)
    {
        foreach (var value in layer.Attributes)
        {
            if (!_layerValues.Contains(value.Name))
            {
                throw layer.Error($"a layer has no value \"{value.Name}\". It takes {string.Join(", ", _layerValues)}");
            }
        }
        var radius = layer.Pair("radius");
        var fill = layer.Text("fill", "white").Split(' ');
        var (upper, lower) = (FindColor(fill[0]), FindColor(fill[^1]));
        if (upper == null || lower == null)
        {
            throw layer.Wrong("fill", "a colour, or two for a gradient from top to bottom,");
        }
        var outline = FindColor(layer.Text("outline", "clear")) ?? throw layer.Wrong("outline", "a colour");
        var icon = layer.Name == "Icon" ? FindIcon(layer.Text("icon"), upper.Value, outline) : null;
        if (layer.Name == "Icon" && icon == null)
        {
            throw layer.Wrong("icon", "the name of an icon");
        }
        return new ShapeLayer
        {
            Inset = ReadInset(layer),
            UpperRadius = radius.X,
            LowerRadius = radius.Y,
            UpperColor = upper.Value,
            LowerColor = lower.Value,
            LineWidth = layer.Number("line"),
            Rays = layer.Name switch
            {
                "Rays" => (int)layer.Number("count", 16),
                "Box" or "Polygon" or "Glow" or "Icon" => 0,
                _ => throw layer.Error($"a shape can only contain Box, Polygon, Rays, Glow and Icon, not {layer.Name}"),
            },
            IsGlow = layer.Name == "Glow",
            Corners = layer.Name == "Polygon" ? ReadCorners(layer) : null,
            Icon = icon,
        };
    }

    /// <summary>Reads one length for all sides, two (across, down) or four (left, top, right, bottom). A length is "3", "40%" or "40%+3".</summary>
    private static (ShapeLength Left, ShapeLength Top, ShapeLength Right, ShapeLength Bottom) ReadInset(Markup layer) =>
        layer.Sides("inset", [.. layer.Text("inset", "0").Split(',').Select(text => ReadLength(layer, "inset", text))]);

    /// <summary>Reads corners such as "0,0 100%,50%", which count across and down from the upper left.</summary>
    private static (ShapeLength X, ShapeLength Y)[] ReadCorners(Markup layer) => [.. layer.Text("corners").Split(' ').Select(text =>
        text.Split(',') is [var x, var y] ? (ReadLength(layer, "corners", x), ReadLength(layer, "corners", y)) : throw layer.Wrong("corners", "pairs of lengths"))];

    private static ShapeLength ReadLength(Markup layer, string name, string text)
    {
        var percent = text.IndexOf('%');
        var units = text.AsSpan(percent + 1);
        var (fraction, rest) = (0f, 0f);
        var isValid = (percent < 0 || float.TryParse(text.AsSpan(0, percent), out fraction)) && (units.Length == 0 || float.TryParse(units, out rest));
        return isValid ? new ShapeLength(rest, fraction / 100) : throw layer.Wrong(name, "lengths such as 3, 40% or 40%+3");
    }

    private SKColor ReadColor(Markup entry, string name) =>
        FindColor(entry.Text(name)) ?? throw entry.Error($"{entry.Name} needs a colour as its \"{name}\"");

    private static SKColor Mix(SKColor a, SKColor b) => new((byte)((a.Red + b.Red) / 2), (byte)((a.Green + b.Green) / 2), (byte)((a.Blue + b.Blue) / 2));
}
