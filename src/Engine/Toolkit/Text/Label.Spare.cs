namespace Vantor.Engine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class Label
{
    /// <summary>Colour of links, written as in a color tag. If empty, links have the colour of the text around them.</summary>
    public string LinkColor
    {
        get => _linkColor;
        set
        {
            if (_linkColor != value)
            {
                _shaped = null; // the shaped text contains the colour
                Set(ref _linkColor, value);
            }
        }
    }
}
