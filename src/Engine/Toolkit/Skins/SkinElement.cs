namespace Vantor.Engine;

/// <summary>Base class of the built-in elements of skins. All other elements are parts, which consist of built-in elements.</summary>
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

    /// <summary>The values that the element takes, besides those that all elements take.</summary>
    public abstract string[] Values { get; }

    /// <summary>The axis along which the element lines up its children: 0 horizontal, 1 vertical, -1 if each child has its own place.</summary>
    public virtual int Axis => -1;

    /// <summary>Whether an element without anchor and size fills its parent. Otherwise it is centred.</summary>
    public virtual bool Fills => true;

    public static SkinElement? Find(string name) => _kinds.GetValueOrDefault(name);

    /// <summary>Adds the components of this element to an object.</summary>
    public abstract void Build(SceneObject owner, Markup values, SkinBuilder builder);

    /// <summary>Called after the children have been built.</summary>
    public virtual void BuildChildren(SceneObject owner, SkinNode node, SkinBuilder builder)
    {
    }

    /// <summary>Reads the value <c>align</c>, such as "left", "center" or "top-right".</summary>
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
        var (left, top, right, bottom) = SkinPlace.ReadSides(values, values.Numbers("padding"), "padding");
        return new Padding(left, top, right, bottom);
    }
}
