using SkiaSharp;

namespace Vantor.Engine;

/// <summary>The element <c>Text</c>: shows a text as written or by its number, and in previews a sample of what the game's code will show.</summary>
internal sealed class TextElement : SkinElement
{
    /// <summary>Smallest font size to which a text may shrink, so that it stays readable.</summary>
    private const float _smallestFontSize = 12;

    private readonly Dictionary<(SKColor Outline, SKColor Shadow), TextLook> _looks = [];

    public override string[] AttributeNames { get; } =
        ["text", "sample", "font", "min", "color", "outline", "shadow", "align", "spacing", "wrap", "cut", "tags", "component"];

    public override void Build(SceneObject owner, Markup values, SkinBuilder builder)
    {
        var label = AddLabel(owner, values, builder.Host);
        label.FontSize = values.Number("font", 20);
        // "min" is the smallest font size, as a fraction of the usual one.
        label.MinFontSize = MathF.Max(label.FontSize * values.Number("min", 1), MathF.Min(label.FontSize, _smallestFontSize));
        label.Alignment = ReadAlignment(values, Alignment.MiddleLeft);
        label.LineSpacing = values.Number("spacing", 1);
        label.Wraps = values.Flag("wrap", true);
        label.Cuts = values.Flag("cut", true);
        label.HasTags = values.Flag("tags", true);
        label.Color = builder.Color(values, "color", "cream").ToColor();
        label.Look = FindLook(builder.Color(values, "outline", "clear"), builder.Color(values, "shadow", "clear"));
        var text = values.Text("text");
        if (text != "" && text.All(char.IsAsciiDigit))
        {
            if (!int.TryParse(text, out var id) || !builder.Host.SetText(label, id))
            {
                throw values.Wrong("text", "the number of a text");
            }
        }
        else if (text != "" || builder.Host.ShowsSampleContent)
        {
            label.Text = text == "" ? values.Text("sample") : text;
        }
    }

    /// <summary>Adds the label. The skin can name a label class of the game for it; tools that don't have this class add an ordinary label.</summary>
    private static Label AddLabel(SceneObject owner, Markup values, ISkinHost host)
    {
        var type = values.Has("component") ? host.FindComponent(values.Text("component")) : typeof(Label);
        if (type == null && host.ShowsSampleContent)
        {
            return owner.AddComponent<Label>();
        }
        return type?.IsAssignableTo(typeof(Label)) == true ? (Label)owner.AddComponent(type) : throw values.Wrong("component", "a kind of label");
    }

    private TextLook FindLook(SKColor outline, SKColor shadow)
    {
        if (!_looks.TryGetValue((outline, shadow), out var look))
        {
            _looks[(outline, shadow)] = look = new TextLook { Outline = outline, Shadow = shadow };
        }
        return look;
    }
}
