namespace Vantor.Engine;

/// <summary>An element of a skin, ready to be built: parts are taken apart, styles have given their values.</summary>
internal sealed class SkinNode(Markup values, SkinElement element)
{
    public Markup Values { get; } = values;

    public SkinElement Element { get; } = element;

    /// <summary>The object's name.</summary>
    public string Name { get; set; } = values.Text("name", values.Name);

    public List<SkinNode> Children { get; } = [];

    public bool HasVariants { get; } = values.HasVariants;

    /// <summary>Its name leads to it from outside.</summary>
    public bool IsControl { get; set; }

    /// <summary>The names below it are its own: it has a control index, as a cell has.</summary>
    public bool HasIndex { get; set; }

    /// <summary>Was put into a part that has a control index: its names are those of the skin around it.</summary>
    public bool IsGuest { get; set; }

    /// <summary>The width that the skin gives it, or what it stands in; NaN when only the layout will know.</summary>
    public float Width { get; set; } = float.NaN;

    /// <summary>This element for one of several sample cells.</summary>
    public SkinNode Variant(int number)
    {
        var variant = new SkinNode(Values.Variant(number), Element) { Name = Name, IsControl = IsControl, HasIndex = HasIndex, IsGuest = IsGuest };
        variant.Children.AddRange(Children);
        return variant;
    }
}
