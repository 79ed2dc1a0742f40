namespace Vantor.Engine;

/// <summary>
/// Base class of the built-in elements of skins, except <c>Include</c> and <c>Slot</c>, which <see cref="SkinReader"/> replaces with their content.
/// </summary>
internal abstract class SkinElement
{
    /// <summary>The built-in elements by their names in skins.</summary>
    private static readonly Dictionary<string, SkinElement> _kinds = new()
    {
        ["Panel"] = new PanelElement(),
        ["Row"] = new LineElement(axis: 0),
        ["Column"] = new LineElement(axis: 1),
        ["Grid"] = new GridElement(),
        ["Text"] = new TextElement(),
        ["Image"] = new ImageElement(),
        ["Icon"] = new ImageElement(),
        ["Spacer"] = new PanelElement(),
        ["Add"] = new ComponentElement(), // adds a component to the element around it
    };

    /// <summary>The names for <see cref="Alignment"/>, in the order of its values.</summary>
    private static readonly string[] _alignments =
        ["top-left", "top-center", "top-right", "left", "center", "right", "bottom-left", "bottom-center", "bottom-right"];

    /// <summary>Names of the XML attributes that the element takes, besides those that all elements take.</summary>
    public abstract string[] AttributeNames { get; }

    /// <summary>The axis along which the element lines up its children: 0 horizontal, 1 vertical, -1 if each child has its own place.</summary>
    public virtual int Axis => -1;

    /// <summary>Whether an element without anchor and size fills its parent. Otherwise it is centred.</summary>
    public virtual bool Fills => true;

    public static SkinElement? Find(string name) => _kinds.GetValueOrDefault(name);

    /// <summary>Adds the components of this element to an object.</summary>
    public abstract void Build(SceneObject owner, Markup values, SkinBuilder builder);

    /// <summary>Reads the attribute <c>align</c>, such as "left", "center" or "top-right".</summary>
    protected static Alignment ReadAlignment(Markup values, Alignment otherwise)
    {
        if (values.Find("align") is not { } text)
        {
            return otherwise;
        }
        var index = Array.IndexOf(_alignments, text is "top" or "bottom" ? text + "-center" : text);
        return index >= 0 ? (Alignment)index : throw values.Wrong("align", $"top, bottom or one of {string.Join(", ", _alignments)}");
    }

    protected static Padding ReadPadding(Markup values)
    {
        var (left, top, right, bottom) = values.Sides("padding", values.Numbers("padding"));
        return new Padding(left, top, right, bottom);
    }
}
