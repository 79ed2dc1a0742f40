namespace Vantor.Engine;

/// <summary>Makes scene objects from a skin's nodes. The number tells sample cells apart.</summary>
internal sealed class SkinBuilder(SkinLibrary library, int number = 0)
{
    private readonly List<(Component Component, Markup Values)> _added = [];

    public Theme Theme => library.Theme;

    public ISkinHost Host => library.Host;

    public SkinLibrary Library => library;

    public SceneObject Build(SkinNode root)
    {
        var owner = Build(root, null, new Index([], null));
        owner.AddComponent<SkinRoot>();
        // Values come last, because they may refer to any element and its components.
        foreach (var (component, values) in _added)
        {
            AddElement.SetValues(component, values, this);
        }
        return owner;
    }

    private SceneObject Build(SkinNode node, SkinNode? parent, Index index)
    {
        if (node.HasVariants)
        {
            node = node.Variant(number);
        }
        if (node.IsGuest && index.Outer != null)
        {
            index = index.Outer;
        }
        var values = node.Values;
        var place = new RectTransform();
        var owner = new SceneObject(node.Name, place, active: values.Flag("shown", true));
        if (node.IsControl)
        {
            index.Controls.Add(owner);
        }
        node.Element.Build(owner, values, this);
        AddLook(owner, values);
        SkinPlace.Apply(owner, place, node, parent);
        if (values.Has("order"))
        {
            var canvas = owner.AddComponent<Canvas>();
            (canvas.OverrideSorting, canvas.SortingOrder) = (true, (int)values.Number("order"));
        }
        var inner = node.HasIndex ? new Index([], index) : index;
        foreach (var child in node.Children)
        {
            if (child.Element is AddElement)
            {
                var component = AddElement.Add(owner, child.Values, this);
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
                place.Adopt(Build(child, node, inner).Transform);
            }
        }
        node.Element.BuildChildren(owner, node, this);
        if (node.HasIndex)
        {
            Host.AddIndex(owner, inner.Controls);
        }
        return owner;
    }

    /// <summary>A shape of the theme in the tone that the element names.</summary>
    public Sprite Shape(Markup values)
    {
        var tone = values.Text("tone", "second");
        var found = Theme.FindShape(values.Text("look"), tone);
        return found != null ? found
            : Theme.Tones.Contains(tone) ? throw values.Wrong("look", $"one of {string.Join(", ", Theme.Shapes)}")
            : throw values.Wrong("tone", $"one of {string.Join(", ", Theme.Tones)}");
    }

    public SkiaSharp.SKColor Color(Markup values, string name, string otherwise) =>
        Theme.FindColor(values.Text(name, otherwise)) ?? throw values.Wrong(name, "a colour of the theme or #RRGGBB");

    /// <summary>A container may have a background.</summary>
    private void AddLook(SceneObject owner, Markup values)
    {
        var graphic = owner.GetComponent<Graphic>();
        if (graphic == null && values.Has("look"))
        {
            var image = owner.AddComponent<Image>();
            image.Sprite = Shape(values);
            graphic = image;
        }
        // Backgrounds stop a touch; texts and icons let it through to what they lie on.
        if (values.Flag("touch", values.Has("look")))
        {
            TakeTouches(owner);
        }
        else if (graphic != null)
        {
            graphic.TakesTouches = false;
        }
    }

    /// <summary>Touches reach only what is drawn: an element that shows nothing itself gets a clear picture.</summary>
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

    /// <summary>The named objects below one that has a control index, and the index in which that one stands itself.</summary>
    private sealed record Index(List<SceneObject> Controls, Index? Outer);
}
