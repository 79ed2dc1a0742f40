namespace Vantor.UI.Compents;

/// <summary>A text with pictures and links among its words, such as a line of the chat.</summary>
[ForContent]
public sealed partial class LinkImageText : Label, IPointerClick
{
    /// <summary>Raised when a link is clicked; the argument is its target.</summary>
    public Listeners<string> onHrefClick { get; } = new();

    /// <summary>Finds the pictures by their names. If this function is null, the icons of the <see cref="Theme"/> are used.</summary>
    public Func<string, Sprite?>? funLoadSprite { get => Pictures; set => Pictures = value; }

    /// <summary>Returns a tag that shows a picture. Escape what players have typed (<see cref="Label.Escape"/>) before you add the tag to it.</summary>
    public static string GetImgRichText(string name, float size) => FormattableString.Invariant($"<quad name={name} size={size} width=1/>");

    /// <param name="text">The text to be shown. Tags in it, for example in a player's name, have no effect.</param>
    /// <param name="color">Colour of the link; empty for the colour of the text.</param>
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
