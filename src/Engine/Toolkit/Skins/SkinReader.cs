namespace Vantor.Engine;

/// <summary>Turns the markup of a skin into nodes: applies styles, expands parts, and reports mistakes.</summary>
internal sealed class SkinReader(SkinLibrary library)
{
    private const int _maxDepth = 40;

    /// <summary>The values that every element takes.</summary>
    private static readonly string[] _common =
        ["name", "style", "shown", "size", "width", "height", "weight", "anchor", "margin", "look", "tone", "if", "unless", "slot", "touch", "order", "scale", "over"];

    private int _depth;

    public SkinNode Read(Markup file)
    {
        var scope = new Scope(true, []);
        // A part that is shown by itself has its default values.
        return Single(file, file.Name == "Part" ? ExpandPart(file.Bare(), file, scope) : Expand(file.Copy(value => value), scope));
    }

    private static SkinNode Single(Markup file, List<SkinNode> nodes) =>
        nodes.Count == 1 ? nodes[0] : throw file.Error("a skin has one outermost element");

    private List<SkinNode> Expand(Markup element, Scope scope)
    {
        if (element.Name == "Slot")
        {
            return scope.Slots.GetValueOrDefault(element.Text("name")) ?? [];
        }
        if (IsOff(element.Find("if"), when: false) || IsOff(element.Find("unless"), when: true))
        {
            return [];
        }
        ApplyStyles(element);
        if (SkinElement.Find(element.Name) is { } kind)
        {
            CheckValues(element, kind.Values);
            var node = new SkinNode(element, kind) { IsControl = scope.HasControls && element.Has("name") };
            foreach (var child in element.Children)
            {
                node.Children.AddRange(Expand(child, scope));
            }
            return [node];
        }
        var name = element.Name == "Include" ? element.Text("skin") : element.Name;
        var part = library.Find(name) ?? throw element.Error($"there is no element and no part \"{name}\"");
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
        CheckValues(element, ["skin"]);
        var body = skin.Copy(value => value);
        Override(body, element, ["skin"]);
        var nodes = Expand(body, new Scope(true, []));
        nodes[0].HasIndex = true;
        nodes[0].IsControl = element.Has("name");
        nodes[0].Name = element.Text("name", skin.Text("name", element.Text("skin", element.Name)));
        return nodes;
    }

    private List<SkinNode> ExpandPart(Markup element, Markup part, Scope scope)
    {
        var (taken, controls) = (TakenValues(part), part.Text("controls", "hidden"));
        CheckValues(element, [.. taken.Keys]);
        var body = part.Children.Count == 1 ? part.Children[0] : throw part.Error("a part has one element");
        body = body.Copy(value => Fill(value, element, taken));
        Override(body, element, taken.Keys);

        var slots = new Dictionary<string, List<SkinNode>>();
        foreach (var child in element.Children)
        {
            var slot = child.Text("slot");
            slots.TryAdd(slot, []);
            slots[slot].AddRange(Expand(child, scope));
        }
        foreach (var guest in slots.Values.SelectMany(nodes => nodes))
        {
            guest.IsGuest |= controls == "own";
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
        root.HasIndex = controls == "own";
        root.IsControl = scope.HasControls && element.Has("name");
        root.Name = element.Text("name", element.Name);
        return nodes;
    }

    /// <summary>Replaces each {name} in a value of a part with what was given where the part is used, or with the default.</summary>
    private static MarkupValue Fill(MarkupValue value, Markup element, Dictionary<string, string> taken)
    {
        for (var start = value.Text.IndexOf('{'); start >= 0; start = value.Text.IndexOf('{', start))
        {
            var end = value.Text.IndexOf('}', start);
            var name = end < 0 ? "" : value.Text[(start + 1)..end];
            if (!taken.TryGetValue(name, out var otherwise))
            {
                throw new MarkupException(value.File, value.Line, $"the part takes no value \"{name}\"");
            }
            var given = element.Find(name);
            var filled = given ?? otherwise;
            // A mistake is reported for the place where the value was written.
            var isWhole = given != null && start == 0 && end == value.Text.Length - 1;
            var source = isWhole ? element.Values.First(own => own.Name == name) : value;
            value = new MarkupValue(value.Name, value.Text[..start] + filled + value.Text[(end + 1)..], source.File, source.Line);
            start += filled.Length;
        }
        return value;
    }

    /// <summary>Replaces the place, size, name and other common values of a part with those given where the part is used.</summary>
    private static void Override(Markup body, Markup element, IEnumerable<string> taken)
    {
        if (element.Has("size"))
        {
            body.Remove("width");
            body.Remove("height");
        }
        foreach (var value in element.Values)
        {
            if (value.Name is not ("style" or "if" or "unless" or "slot") && !taken.Contains(value.Name))
            {
                body.Set(value);
            }
        }
    }

    /// <summary>Returns the values that a part takes, with their defaults: <c>takes="text icon=Gold tone=second"</c>.</summary>
    private static Dictionary<string, string> TakenValues(Markup part)
    {
        var taken = new Dictionary<string, string>();
        foreach (var item in part.Text("takes").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var equals = item.IndexOf('=');
            taken[equals < 0 ? item : item[..equals]] = equals < 0 ? "" : item[(equals + 1)..];
        }
        return taken;
    }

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

    private static void CheckValues(Markup element, IReadOnlyCollection<string> own)
    {
        foreach (var value in element.Values)
        {
            if (!_common.Contains(value.Name) && !own.Contains(value.Name) && !own.Contains("*"))
            {
                throw new MarkupException(value.File, value.Line, $"{element.Name} has no \"{value.Name}\", only {string.Join(", ", own.Concat(_common))}");
            }
        }
    }

    private static bool HasSlot(Markup element, string name) =>
        (element.Name == "Slot" && element.Text("name") == name) || element.Children.Any(child => HasSlot(child, name));

    private static bool IsOff(string? value, bool when) => value != null && value is not ("" or "no") == when;

    /// <summary>The surroundings of an element: whether code can find it by its name, and the contents of the slots of the part around it.</summary>
    private sealed record Scope(bool HasControls, Dictionary<string, List<SkinNode>> Slots);
}
