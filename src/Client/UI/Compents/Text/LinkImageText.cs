namespace Vantor.UI.Compents;

/// <summary>A text with pictures and links among its words, such as a line of the chat.</summary>
public sealed partial class LinkImageText : Label, IPointerClick
{
    /// <summary>Given the target of a link that was touched.</summary>
    public Listeners<string> onHrefClick { get; } = new();

    /// <summary>Finds the pictures by their names; null asks the theme.</summary>
    public Func<string, Sprite?>? funLoadSprite { get => Pictures; set => Pictures = value; }

    /// <summary>A picture for a text. What players have typed must go through <see cref="Label.Escape"/> before it stands beside one.</summary>
    public static string GetImgRichText(string name, float size) => FormattableString.Invariant($"<quad name={name} size={size} width=1/>");

    /// <param name="text">As it is to be read: tags in it, such as those of a player's name, have no effect.</param>
    /// <param name="color">Empty for the text's own.</param>
    public static string GetLinkRichText(string text, string href, string? color = null) => string.IsNullOrEmpty(color)
        ? $"<a href={href}>{Escape(text)}</a>"
        : $"<a href={href}><color={color}>{Escape(text)}</color></a>";

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (LinkAt(RectTransform.FromScreen(pointer.Position)) is { } link)
        {
            onHrefClick.Invoke(link.Target);
        }
    }
}
