namespace Vantor.Engine;

/// <summary>A kind of element that skins are made of; everything else is a part made of these.</summary>
internal abstract class SkinElement
{
    private static readonly Dictionary<string, SkinElement> _kinds = new()
    {
        ["Panel"] = new PanelElement(),
        ["Row"] = new LineElement(0),
        ["Column"] = new LineElement(1),
        ["Grid"] = new GridElement(),
        ["Text"] = new TextElement(),
        ["Image"] = new ImageElement(),
        ["Icon"] = new ImageElement(),
        ["Spacer"] = new PanelElement(),
        ["Add"] = new AddElement(),
    };

    /// <summary>The values that this kind takes besides those that all take.</summary>
    public abstract string[] Values { get; }

    /// <summary>The axis along which it lines up what stands in it; -1 when each has a place of its own.</summary>
    public virtual int Axis => -1;

    /// <summary>Without an anchor it fills what it stands in, else it stands in the middle.</summary>
    public virtual bool Fills => true;

    public static SkinElement? Find(string name) => _kinds.GetValueOrDefault(name);

    /// <summary>Adds the components that make the object what it is.</summary>
    public abstract void Build(SceneObject owner, Markup values, SkinBuilder builder);

    /// <summary>Once the children stand.</summary>
    public virtual void BuildChildren(SceneObject owner, SkinNode node, SkinBuilder builder)
    {
    }

    /// <summary>"left", "center", "right", each also with "top-" or "bottom-" before it.</summary>
    protected static Alignment ReadAlignment(Markup values, Alignment otherwise)
    {
        if (values.Find("align") is not { } text)
        {
            return otherwise;
        }
        var across = text.EndsWith("left", StringComparison.Ordinal) ? 0 : text.EndsWith("right", StringComparison.Ordinal) ? 2 : 1;
        var down = text.StartsWith("top", StringComparison.Ordinal) ? 0 : text.StartsWith("bottom", StringComparison.Ordinal) ? 2 : 1;
        return text is "left" or "center" or "right" or "top" or "bottom" or "top-left" or "top-center" or "top-right" or "bottom-left" or "bottom-center" or "bottom-right"
            ? (Alignment)((down * 3) + across)
            : throw values.Wrong("align", "left, center or right, with top- or bottom- before it if need be,");
    }

    protected static Padding ReadPadding(Markup values)
    {
        var (left, top, right, bottom) = SkinPlace.Around(values, values.Numbers("padding"), "padding");
        return new Padding(left, top, right, bottom);
    }
}
