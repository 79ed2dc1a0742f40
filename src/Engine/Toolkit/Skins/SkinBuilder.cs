namespace Vantor.Engine;

/// <summary>Builds scene objects from the nodes of a skin.</summary>
/// <param name="sampleIndex">
/// Index of the cell, if a preview fills a list with sample cells. The index chooses among variants, such as "Gold|Gems".
/// </param>
internal sealed class SkinBuilder(SkinLibrary library, int sampleIndex = 0)
{
    /// <summary>The components that <c>Add</c> elements have added, with the values that they get when everything is built.</summary>
    private readonly List<(Component Component, Markup Values)> _added = [];

    public Theme Theme => library.Theme;

    public ISkinHost Host => library.Host;

    public SkinLibrary Library => library;

    public SceneObject Build(SkinNode root)
    {
        var owner = Build(root, null, new ControlIndex([], null));
        owner.AddComponent<SkinRoot>();
        // Values come last, because they may refer to any element and its components.
        foreach (var (component, values) in _added)
        {
            ComponentElement.SetValues(component, values, this);
        }
        return owner;
    }

    private SceneObject Build(SkinNode node, SkinNode? parent, ControlIndex controlIndex)
    {
        if (node.HasVariants)
        {
            node = node.Variant(sampleIndex);
        }
        if (node.IsInOuterIndex && controlIndex.Outer != null)
        {
            controlIndex = controlIndex.Outer;
        }
        var values = node.Values;
        var element = new RectTransform();
        var owner = new SceneObject(node.Name, element, active: values.Flag("shown", true));
        if (node.IsControl)
        {
            controlIndex.Controls.Add(owner);
        }
        node.Kind.Build(owner, values, this);
        AddLook(owner, values);
        ElementPlacer.Place(owner, element, node, parent);
        if (values.Has("order"))
        {
            var canvas = owner.AddComponent<Canvas>();
            (canvas.OverrideSorting, canvas.SortingOrder) = (true, (int)values.Number("order"));
        }
        var childControls = node.HasIndex ? new ControlIndex([], controlIndex) : controlIndex;
        foreach (var child in node.Children)
        {
            if (child.Kind is ComponentElement)
            {
                var component = ComponentElement.Add(owner, child.Values, this);
                if (component != null)
                {
                    _added.Add((component, child.Values));
                }
                if (component is IPointerClick && !values.Has("touch"))
                {
                    TakeTouches(owner);
                }
            }
            else
            {
                element.AddChild(Build(child, node, childControls).Transform);
            }
        }
        SampleCells.Add(owner, node, this); // only in previews
        if (node.HasIndex)
        {
            Host.AddIndex(owner, childControls.Controls);
        }
        return owner;
    }

    /// <summary>Returns the theme's shape with the name and the tone that an element asks for.</summary>
    public Sprite Shape(Markup values)
    {
        var tone = values.Text("tone", "second");
        var found = Theme.FindShape(values.Text("look"), tone);
        if (found != null)
        {
            return found;
        }
        throw Theme.Tones.Contains(tone)
            ? values.Wrong("look", $"one of {string.Join(", ", Theme.Shapes)}")
            : values.Wrong("tone", $"one of {string.Join(", ", Theme.Tones)}");
    }

    public SkiaSharp.SKColor Color(Markup values, string name, string otherwise) =>
        Theme.FindColor(values.Text(name, otherwise)) ?? throw values.Wrong(name, "a colour of the theme or #RRGGBB");

    /// <summary>Adds the background that an element asks for, and sets whether the element takes touches.</summary>
    private void AddLook(SceneObject owner, Markup values)
    {
        var graphic = owner.GetComponent<Graphic>();
        if (graphic == null && values.Has("look"))
        {
            var image = owner.AddComponent<Image>();
            image.Sprite = Shape(values);
            graphic = image;
        }
        // By default, backgrounds take touches. Texts and images let touches through to what lies behind them.
        if (values.Flag("touch", values.Has("look") && values.Name != "Image"))
        {
            TakeTouches(owner);
        }
        else if (graphic != null)
        {
            graphic.TakesTouches = false;
        }
    }

    /// <summary>Makes an element take touches. Only graphics can take touches.</summary>
    private static void TakeTouches(SceneObject owner)
    {
        var graphic = owner.GetComponent<Graphic>();
        if (graphic == null)
        {
            graphic = owner.AddComponent<Image>();
            graphic.Color = Engine.Color.Clear;
        }
        graphic.TakesTouches = true;
    }

    /// <summary>The named objects that code can find below an object.</summary>
    private sealed record ControlIndex(List<SceneObject> Controls, ControlIndex? Outer);
}
