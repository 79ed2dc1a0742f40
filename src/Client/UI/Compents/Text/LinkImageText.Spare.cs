namespace Vantor.UI.Compents;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class LinkImageText
{
    /// <summary>Distance by which pictures are raised above the middle of the letters beside them.</summary>
    public float imgOffsetY { get => PictureLift; set => PictureLift = value; }

    /// <summary>Colour of the links, such as "#ffb71d"; empty for the colour of the text.</summary>
    public string linkColor { get => LinkColor; set => LinkColor = value; }
}
