namespace Vantor.Engine;

/// <summary>An element of a skin that is ready to be built: its parts are expanded and its styles applied.</summary>
internal sealed class SkinNode(Markup values, SkinElement kind)
{
    /// <summary>The element's XML attributes, including those from its styles.</summary>
    public Markup Values { get; } = values;

    /// <summary>The kind of element, such as <c>Row</c> or <c>Text</c>, which builds the object.</summary>
    public SkinElement Kind { get; } = kind;

    public string Name { get; set; } = values.Text("name", values.Name);

    public List<SkinNode> Children { get; } = [];

    /// <summary>Whether an attribute lists several values, such as "Gold|Gems". Each cell of a list in a preview shows another one.</summary>
    public bool HasVariants { get; } = values.HasVariants;

    /// <summary>Whether code can find the element by its name.</summary>
    public bool IsControl { get; set; }

    /// <summary>Whether the element has a control index of its own, by which code finds the named elements below it.</summary>
    public bool HasIndex { get; set; }

    /// <summary>
    /// For an element that a skin adds to a part, such as a red dot on an <c>ItemCell</c>: whether code finds the element in the skin's
    /// control index, not in the part's.
    /// </summary>
    public bool IsInOuterIndex { get; set; }

    /// <summary>
    /// The width that the skin gives the element or the nearest ancestor with a width; NaN if only the layout decides. Set when the
    /// element is placed.
    /// </summary>
    public float Width { get; set; } = float.NaN;

    /// <summary>Returns a copy for one sample cell. Where a value has variants "a|b|c", the copy has only the cell's variant.</summary>
    public SkinNode Variant(int sampleIndex)
    {
        var variant = new SkinNode(Values.Variant(sampleIndex), Kind)
        {
            Name = Name,
            IsControl = IsControl,
            HasIndex = HasIndex,
            IsInOuterIndex = IsInOuterIndex,
        };
        variant.Children.AddRange(Children);
        return variant;
    }
}
