namespace Vantor.Engine;

/// <summary>The elements <c>Image</c> and <c>Icon</c>: an icon, a shape of the theme, or a picture.</summary>
internal sealed class ImageElement : SkinElement
{
    public override string[] AttributeNames { get; } = ["icon", "color", "outline", "picture", "tint", "fill", "from"];

    public override bool Fills => false; // without a size of its own, it has that of its picture and doesn't fill its parent

    public override void Build(SceneObject owner, Markup values, SkinBuilder builder)
    {
        var image = owner.AddComponent<Image>();
        image.Sprite = FindSprite(values, builder);
        image.Color = builder.Color(values, "tint", "white").ToColor();
        image.FillAmount = values.Number("fill", 1);
        image.FillFrom = values.Choice("from", FillFrom.Left);
    }

    private static Sprite? FindSprite(Markup values, SkinBuilder builder)
    {
        if (values.Text("icon") is not "" and var icon)
        {
            var found = builder.Theme.FindIcon(icon, builder.Color(values, "color", "cream"), builder.Color(values, "outline", "ink"));
            return found != null ? found : throw values.Wrong("icon", "the name of an icon in the icon set");
        }
        if (values.Text("picture") is not "" and var picture)
        {
            // In the game, code sets the picture. Only previews show the picture that the skin names.
            return builder.Host.ShowsSampleContent ? builder.Host.FindPicture(picture) : null;
        }
        return values.Has("look") ? builder.Shape(values) : null; // every element can have a "look", which names a shape
    }
}
