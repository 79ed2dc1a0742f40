namespace Vantor.UI.Compents;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class LinkImageText
{
    /// <summary>Lifts the pictures.</summary>
    public float imgOffsetY { get => PictureLift; set => PictureLift = value; }

    /// <summary>The links' colour, as in a color tag; empty for the text's own.</summary>
    public string linkColor { get => LinkColor; set => LinkColor = value; }
}
