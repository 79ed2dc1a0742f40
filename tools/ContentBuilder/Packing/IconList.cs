using System.Numerics;
using SkiaSharp;
using Vantor.Engine;

namespace Vantor.ContentBuilder;

/// <summary>
/// Draws the pictures that a *.icons file describes.
/// <c>&lt;Icon name="I_1001" icon="Sword" color="gold" look="tile" tone="blue" /&gt;</c> becomes I_1001.png. The look is
/// the shape behind the icon, and the tone is the shape's colour; theme.xml defines both. Either the icon or the look may be left out, and several names
/// can share a picture. <c>model="buildings/Core"</c> draws a model instead. The attribute size is then in pixels, turn and tilt are in degrees, and
/// <c>rows="390,600"</c> keeps only these rows of pixels.
/// </summary>
internal static class IconList
{
    /// <summary>Width and height in pixels of each picture that doesn't show a model.</summary>
    private const int _size = 160;

    /// <summary>Usual width and height of an icon in the interface: <see cref="IconSprite.Size"/>.</summary>
    private const int _usualIconSize = 48;

    /// <summary>Held while the theme is used: it creates its sprites at first use, which isn't thread-safe.</summary>
    private static readonly Lock _themeLock = new();

    private static readonly string[] _attributes = ["name", "icon", "color", "outline", "look", "tone", "model", "size", "turn", "tilt", "rows"];

    public static IEnumerable<SourceAsset> Read(string file)
    {
        foreach (var entry in Markup.Parse(file, File.ReadAllText(file)).Children)
        {
            if (entry.Attributes.FirstOrDefault(attribute => !_attributes.Contains(attribute.Name)) is { Name: not null } unknown)
            {
                throw entry.Error($"an icon can't have the attribute \"{unknown.Name}\", only {string.Join(", ", _attributes)}");
            }
            var model = entry.Has("model") ? FindModel(file, entry) : null;
            // The picture is made again when one of these files changes. A model can use any piece in the folder "models" next to its own folder.
            string[] sources = model == null ? [file] : [file, model, .. Directory.GetFiles(Path.Combine(Path.GetDirectoryName(model)!, "..", "models"))];
            var picture = new SourceAsset("", sources, () => model == null ? Draw(entry) : DrawModel(model, entry));
            foreach (var name in entry.Text("name").Split(' '))
            {
                yield return picture with { Name = Path.HasExtension(name) ? name : name + ".png" };
            }
        }
    }

    /// <summary>Draws the picture that takes the place of a missing one.</summary>
    public static byte[] DrawStandIn() => Draw(Markup.Parse("stand-in", """<Icon icon="HelpCircle" color="#9AA5B8" />"""));

    /// <summary>Finds the file of a model, whose name is relative to the content folder. That folder is one of those above the icon file.</summary>
    private static string FindModel(string file, Markup entry)
    {
        for (var folder = Path.GetDirectoryName(Path.GetFullPath(file)); folder != null; folder = Path.GetDirectoryName(folder))
        {
            var model = Path.Combine(folder, entry.Text("model") + ".prefab");
            if (File.Exists(model))
            {
                return model;
            }
        }
        throw entry.Wrong("model", "a model of the content folder (such as buildings/Core)");
    }

    private static byte[] DrawModel(string model, Markup entry)
    {
        const int usualTilt = 30;
        var size = (int)entry.Number("size", ModelPicture.UsualSize);
        var rows = entry.Pair("rows", new Vector2(0, size));
        if (rows.X < 0 || rows.X >= rows.Y || rows.Y > size)
        {
            throw entry.Wrong("rows", $"two rows from 0 to {size} (the smaller one first)");
        }
        return ModelPicture.Draw(model, size, entry.Number("turn"), entry.Number("tilt", usualTilt), ((int)rows.X, (int)rows.Y));
    }

    private static byte[] Draw(Markup entry)
    {
        using var bitmap = new SKBitmap(_size, _size, SKColorType.Rgba8888, SKAlphaType.Premul);
        lock (_themeLock)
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
                throw entry.Wrong("look", "a shape and a tone of the theme");
            }
            bitmap.Erase(SKColors.Transparent);
            using var canvas = new SKCanvas(bitmap);
            var unitsPerSide = behind == null ? _usualIconSize : Math.Max(behind.Size.X, _usualIconSize);
            canvas.Scale(_size / unitsPerSide);
            if (behind != null)
            {
                behind.Draw(canvas, new SKRect(0, 0, unitsPerSide, unitsPerSide));
            }
            var margin = unitsPerSide * (behind == null ? 0.06f : 0.2f); // room for the icon's outline, or for the shape around the icon
            if (icon != null)
            {
                icon.Draw(canvas, new SKRect(margin, margin, unitsPerSide - margin, unitsPerSide - margin));
            }
        }
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
