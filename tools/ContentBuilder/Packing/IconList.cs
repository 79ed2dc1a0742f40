using SkiaSharp;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>
/// Pictures from the icon set. A file *.icons describes many of them:
/// <c>&lt;Icon name="I_1001" icon="Sword" color="gold" look="tile" tone="blue" /&gt;</c> becomes I_1001.png. Either the icon or
/// the look may be left out. Several names get the same picture.
/// </summary>
internal static class IconList
{
    /// <summary>Pixels: enough for an icon of usual size on a large screen.</summary>
    private const int _size = 160;

    private static readonly string[] _values = ["name", "icon", "color", "outline", "look", "tone"];

    public static IEnumerable<SourceAsset> Read(string file)
    {
        foreach (var entry in Markup.Parse(file, File.ReadAllText(file)).Children)
        {
            if (entry.Values.FirstOrDefault(value => !_values.Contains(value.Name)) is { Name: not null } unknown)
            {
                throw entry.Error($"an icon has no \"{unknown.Name}\", only {string.Join(", ", _values)}");
            }
            var picture = new Lazy<byte[]>(() => Draw(entry));
            foreach (var name in entry.Text("name").Split(' '))
            {
                yield return new SourceAsset(name + ".png", [file], () => picture.Value);
            }
        }
    }

    public static byte[] DrawStandIn() => Draw(Markup.Parse("stand-in", """<Icon icon="HelpCircle" color="#9AA5B8" />"""));

    private static byte[] Draw(Markup entry)
    {
        lock (_values) // a theme makes its sprites at first use
        {
            var theme = Theme.Current!;
            var color = theme.FindColor(entry.Text("color", "cream")) ?? throw entry.Wrong("color", "a colour of the theme or #RRGGBB");
            var outline = theme.FindColor(entry.Text("outline", "ink")) ?? throw entry.Wrong("outline", "a colour of the theme or #RRGGBB");
            Sprite? icon = theme.FindIcon(entry.Text("icon"), color, outline);
            Sprite? behind = entry.Has("look") ? theme.FindShape(entry.Text("look"), entry.Text("tone", "second")) : null;
            if (icon == null && (behind == null || entry.Has("icon")))
            {
                throw entry.Has("icon") ? entry.Wrong("icon", "the name of an icon in the icon set") : entry.Error("an icon needs icon=\"...\"");
            }
            if (entry.Has("look") && behind == null)
            {
                throw entry.Wrong("look", "a shape of the theme, and a tone of it,");
            }
            using var bitmap = new SKBitmap(_size, _size, SKColorType.Rgba8888, SKAlphaType.Premul);
            bitmap.Erase(SKColors.Transparent);
            using var canvas = new SKCanvas(bitmap);
            var units = behind == null ? 48f : Math.Max(behind.Size.X, 48);
            canvas.Scale(_size / units);
            if (behind != null)
            {
                behind.Draw(canvas, new SKRect(0, 0, units, units));
            }
            var margin = units * (behind == null ? 0.06f : 0.2f); // the outline needs some room
            if (icon != null)
            {
                icon.Draw(canvas, new SKRect(margin, margin, units - margin, units - margin));
            }
            using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
            return png.ToArray();
        }
    }
}
