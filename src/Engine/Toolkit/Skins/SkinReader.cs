namespace Vantor.Engine;

/// <summary>
/// Turns the markup of a skin into nodes: applies styles, expands parts, and reports mistakes. A part is markup that several skins
/// use. A control index contains the named elements that code can find; a skin has one, and so do some parts.
/// </summary>
internal sealed class SkinReader(SkinLibrary library)
{
    /// <summary>Maximum depth of parts within parts. If it is exceeded, a part contains itself.</summary>
    private const int _maxDepth = 40;

    /// <summary>The attributes that every element takes.</summary>
    private static readonly string[] _commonAttributes =
        ["name", "style", "shown", "size", "width", "height", "weight", "anchor", "margin", "look", "tone", "if", "unless", "slot", "touch", "order", "scale", "over"];

    private int _depth;

    /// <summary>Returns the outermost element of a skin's file.</summary>
    public SkinNode Read(Markup file)
    {
        var scope = new Scope(CanFindByName: true, Slots: []);
        // If a part is shown by itself, it is given no attributes, and uses its defaults.
        return GetSingle(file, file.Name == "Part" ? ExpandPart(file.Bare(), file, scope) : Expand(file.Copy(attribute => attribute), scope));
    }

    private static SkinNode GetSingle(Markup file, List<SkinNode> nodes) =>
        nodes.Count == 1 ? nodes[0] : throw file.Error("a skin must have exactly one outermost element");

    private List<SkinNode> Expand(Markup element, Scope scope)
    {
        if (element.Name == "Slot")
        {
            return scope.Slots.GetValueOrDefault(element.Text("name")) ?? [];
        }
        // An empty condition and "no" count as false.
        if (element.Find("if") is "" or "no" || element.Find("unless") is not (null or "" or "no"))
        {
            return [];
        }
        ApplyStyles(element);
        if (SkinElement.Find(element.Name) is { } kind)
        {
            CheckAttributes(element, kind.AttributeNames);
            var node = new SkinNode(element, kind) { IsControl = scope.CanFindByName && element.Has("name") };
            foreach (var child in element.Children)
            {
                node.Children.AddRange(Expand(child, scope));
            }
            return [node];
        }
        var name = element.Name == "Include" ? element.Text("skin") : element.Name;
        var part = library.Find(name) ?? throw element.Error($"there is neither an element nor a part \"{name}\"");
        if (++_depth > _maxDepth)
        {
            throw element.Error($"\"{name}\" contains itself");
        }
        var nodes = part.Name == "Part" ? ExpandPart(element, part, scope) : Include(element, part);
        _depth--;
        return nodes;
    }

    /// <summary>Adds another skin, whose names belong to its own control index.</summary>
    private List<SkinNode> Include(Markup element, Markup skin)
    {
        CheckAttributes(element, ["skin"]);
        var body = skin.Copy(attribute => attribute);
        Override(body, element, ["skin"]);
        var nodes = Expand(body, new Scope(CanFindByName: true, Slots: []));
        nodes[0].HasIndex = true; // an index of its own for the named elements below it
        nodes[0].IsControl = element.Has("name");
        nodes[0].Name = element.Text("name", skin.Text("name", element.Text("skin", element.Name)));
        return nodes;
    }

    /// <summary>Returns the nodes of a part, with the attributes and children given where it is used.</summary>
    private List<SkinNode> ExpandPart(Markup element, Markup part, Scope scope)
    {
        // The attribute "controls" says which control index contains the part's elements. "outer" means the index of the surrounding
        // skin. "own" means an index only for the part. "hidden" means no index.
        var (parameters, controls) = (ReadParameters(part), part.Text("controls", "hidden"));
        var hasOwnIndex = controls == "own";
        CheckAttributes(element, [.. parameters.Keys]);
        var body = part.Children.Count == 1 ? part.Children[0] : throw part.Error("a part must have exactly one element");
        body = body.Copy(attribute => FillParameters(attribute, element, parameters));
        Override(body, element, parameters.Keys);

        var slots = new Dictionary<string, List<SkinNode>>();
        foreach (var child in element.Children)
        {
            var slot = child.Text("slot");
            slots.TryAdd(slot, []);
            slots[slot].AddRange(Expand(child, scope));
        }
        foreach (var child in slots.Values.SelectMany(nodes => nodes))
        {
            child.IsInOuterIndex |= hasOwnIndex;
        }
        var nodes = Expand(body, new Scope(controls != "hidden", slots));
        if (nodes.Count == 0)
        {
            return nodes;
        }
        var root = nodes[0];
        if (!HasSlot(body, "") && slots.TryGetValue("", out var rest))
        {
            root.Children.AddRange(rest);
        }
        foreach (var slot in slots.Keys)
        {
            if (slot != "" && !HasSlot(body, slot))
            {
                throw element.Error($"{element.Name} has no slot \"{slot}\"");
            }
        }
        root.HasIndex = hasOwnIndex;
        root.IsControl = scope.CanFindByName && element.Has("name");
        root.Name = element.Text("name", element.Name);
        return nodes;
    }

    /// <summary>Replaces each {name} in an attribute of a part with the text given where the part is used, or with the default.</summary>
    private static MarkupAttribute FillParameters(MarkupAttribute attribute, Markup element, Dictionary<string, string> parameters)
    {
        for (var start = attribute.Text.IndexOf('{'); start >= 0; start = attribute.Text.IndexOf('{', start))
        {
            var end = attribute.Text.IndexOf('}', start);
            var name = end < 0 ? "" : attribute.Text[(start + 1)..end];
            if (!parameters.TryGetValue(name, out var defaultText))
            {
                throw new MarkupException(attribute.File, attribute.Line, $"the part takes no value \"{name}\"");
            }
            var given = element.Find(name);
            var filled = given ?? defaultText;
            // Mistakes are usually reported in the part. If the attribute is only this placeholder, they are reported where the part is used.
            var isOnlyPlaceholder = given != null && start == 0 && end == attribute.Text.Length - 1;
            var source = isOnlyPlaceholder ? element.Attributes.First(candidate => candidate.Name == name) : attribute;
            attribute = new MarkupAttribute(attribute.Name, attribute.Text[..start] + filled + attribute.Text[(end + 1)..], source.File, source.Line);
            start += filled.Length;
        }
        return attribute;
    }

    /// <summary>Replaces the anchor, size, name and other common attributes of a part with those given where the part is used.</summary>
    private static void Override(Markup body, Markup element, IEnumerable<string> parameters)
    {
        if (element.Has("size"))
        {
            body.Remove("width");
            body.Remove("height");
        }
        foreach (var attribute in element.Attributes)
        {
            var isApplied = attribute.Name is "style" or "if" or "unless" or "slot"; // has already taken effect where the part is used
            if (!isApplied && !parameters.Contains(attribute.Name))
            {
                body.Set(attribute);
            }
        }
    }

    /// <summary>Returns the attributes that a part takes, with their defaults: <c>takes="text icon=Gold tone=second"</c>.</summary>
    private static Dictionary<string, string> ReadParameters(Markup part)
    {
        var parameters = new Dictionary<string, string>();
        foreach (var item in part.Text("takes").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var equals = item.IndexOf('=');
            parameters[equals < 0 ? item : item[..equals]] = equals < 0 ? "" : item[(equals + 1)..];
        }
        return parameters;
    }

    /// <summary>Adds the attributes of the element's styles. Later styles take precedence over earlier ones.</summary>
    private void ApplyStyles(Markup element)
    {
        var names = element.Text("style").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = names.Length - 1; i >= 0; i--)
        {
            element.Inherit(library.Theme.FindStyle(element.Name, names[i]) ??
                throw element.Wrong("style", $"one of {string.Join(", ", library.Theme.StylesOf(element.Name))}"));
        }
        element.Inherit(library.Theme.FindStyle(element.Name, "") ?? []);
    }

    private static void CheckAttributes(Markup element, IReadOnlyCollection<string> ownAttributes)
    {
        foreach (var attribute in element.Attributes)
        {
            var isAllowed = _commonAttributes.Contains(attribute.Name) || ownAttributes.Contains(attribute.Name) ||
                ownAttributes.Contains("*"); // any attribute
            if (!isAllowed)
            {
                throw new MarkupException(attribute.File, attribute.Line,
                    $"{element.Name} has no value \"{attribute.Name}\". It takes {string.Join(", ", ownAttributes.Concat(_commonAttributes))}");
            }
        }
    }

    private static bool HasSlot(Markup element, string name) =>
        (element.Name == "Slot" && element.Text("name") == name) || element.Children.Any(child => HasSlot(child, name));

    /// <summary>The surroundings of an element: whether code can find it by its name, and the contents of the slots of the part around it.</summary>
    private sealed record Scope(bool CanFindByName, Dictionary<string, List<SkinNode>> Slots);
}
