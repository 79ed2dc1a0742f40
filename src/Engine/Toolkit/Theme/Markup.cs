using System.Xml;

namespace Vantor.Engine;

/// <summary>An XML element in a file of the content, such as a skin or the theme. Reading an invalid value throws an error with the file and the line.</summary>
public sealed class Markup
{
    private readonly List<MarkupAttribute> _attributes = [];
    private readonly List<Markup> _children = [];

    private Markup(string name, string file, int line) => (Name, File, Line) = (name, file, line);

    /// <summary>Name of the XML element, such as <c>Row</c>.</summary>
    public string Name { get; }

    public string File { get; }

    public int Line { get; }

    /// <summary>The element's attributes.</summary>
    public IReadOnlyList<MarkupAttribute> Attributes => _attributes;

    public IReadOnlyList<Markup> Children => _children;

    /// <summary>Parses the text of a file. Comments and white space are ignored; text between tags is an error.</summary>
    public static Markup Parse(string file, string xml)
    {
        var settings = new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit };
        using var reader = XmlReader.Create(new StringReader(xml), settings);
        var open = new Stack<Markup>();
        Markup? root = null;
        try
        {
            while (reader.Read())
            {
                switch (reader.NodeType)
                {
                    case XmlNodeType.Element:
                        var isEmpty = reader.IsEmptyElement;
                        var element = ReadElement(reader, file);
                        if (open.Count > 0)
                        {
                            open.Peek()._children.Add(element);
                        }
                        root ??= element;
                        if (!isEmpty)
                        {
                            open.Push(element);
                        }
                        break;
                    case XmlNodeType.EndElement:
                        open.Pop();
                        break;
                    case XmlNodeType.Text or XmlNodeType.CDATA:
                        throw new MarkupException(file, ((IXmlLineInfo)reader).LineNumber, "there is text between the tags. Texts belong into attributes");
                }
            }
        }
        catch (XmlException error)
        {
            throw new MarkupException(file, error.LineNumber, error.Message);
        }
        return root!;
    }

    public MarkupException Error(string message) => new(File, Line, message);

    public bool Has(string name) => Find(name) != null;

    public string? Find(string name)
    {
        foreach (var attribute in _attributes)
        {
            if (attribute.Name == name)
            {
                return attribute.Text;
            }
        }
        return null;
    }

    public string Text(string name, string otherwise = "") => Find(name) ?? otherwise;

    public float Number(string name, float otherwise = 0) => Find(name) is { } text ? ToNumber(name, text) : otherwise;

    /// <summary>Reads an attribute that is "yes" or "no".</summary>
    public bool Flag(string name, bool otherwise = false) => Find(name) switch
    {
        null => otherwise,
        "yes" => true,
        "no" => false,
        _ => throw Wrong(name, "\"yes\" or \"no\""),
    };

    /// <summary>Reads two numbers "w,h", or one number for both.</summary>
    public Vector2 Pair(string name, Vector2 otherwise = default)
    {
        var numbers = Numbers(name);
        return numbers.Length switch
        {
            0 => otherwise,
            1 => new Vector2(numbers[0]),
            2 => new Vector2(numbers[0], numbers[1]),
            _ => throw Wrong(name, "one or two numbers"),
        };
    }

    /// <summary>Reads numbers that are separated by commas. Returns an empty array if the attribute is missing.</summary>
    public float[] Numbers(string name)
    {
        if (Find(name) is not { } text)
        {
            return [];
        }
        var parts = text.Split(',');
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            numbers[i] = ToNumber(name, parts[i]);
        }
        return numbers;
    }

    /// <summary>Reads the name of an enum's value. Hyphens and upper or lower case don't matter.</summary>
    public T Choice<T>(string name, T otherwise) where T : struct, Enum
    {
        if (Find(name) is not { } text)
        {
            return otherwise;
        }
        return Enum.TryParse<T>(text.Replace("-", ""), ignoreCase: true, out var value) && !char.IsAsciiDigit(text[0])
            ? value
            : throw Wrong(name, $"one of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
    }

    /// <summary>Returns an error for a missing or invalid attribute. <paramref name="wanted"/> says what the attribute must contain.</summary>
    public MarkupException Wrong(string name, string wanted)
    {
        var attribute = _attributes.Find(attribute => attribute.Name == name);
        return attribute.Name == null
            ? Error($"{Name} {name}: {wanted} wanted")
            : new MarkupException(attribute.File, attribute.Line, $"{Name} {name}=\"{attribute.Text}\": {wanted} wanted");
    }

    /// <summary>Adds those of the given attributes that the element doesn't have yet.</summary>
    internal void Inherit(IReadOnlyList<MarkupAttribute> attributes)
    {
        foreach (var attribute in attributes)
        {
            if (!Has(attribute.Name))
            {
                _attributes.Add(attribute);
            }
        }
    }

    /// <summary>
    /// Returns the length for each side. One length is for all sides, two are for left/right and top/bottom, four are for left, top, right and
    /// bottom. Without lengths, all sides are 0.
    /// </summary>
    /// <param name="name">Name of the attribute that contains the lengths, for the error if there are three or more than four.</param>
    internal (T Left, T Top, T Right, T Bottom) Sides<T>(string name, T[] lengths) where T : struct => lengths.Length switch
    {
        0 => default,
        1 => (lengths[0], lengths[0], lengths[0], lengths[0]),
        2 => (lengths[0], lengths[1], lengths[0], lengths[1]),
        4 => (lengths[0], lengths[1], lengths[2], lengths[3]),
        _ => throw Wrong(name, "one, two or four numbers"),
    };

    internal void Remove(string name) => _attributes.RemoveAll(attribute => attribute.Name == name);

    internal void Set(MarkupAttribute attribute)
    {
        Remove(attribute.Name);
        _attributes.Add(attribute);
    }

    /// <summary>Whether an attribute lists several values, such as "Gold|Gems". Each cell of a list in a preview shows another one.</summary>
    internal bool HasVariants => _attributes.Exists(attribute => attribute.Text.Contains('|'));

    /// <summary>Returns a copy without the children, with the variant of each attribute that a sample cell shows.</summary>
    /// <param name="sampleIndex">Index of the sample cell.</param>
    internal Markup Variant(int sampleIndex)
    {
        var copy = Bare();
        foreach (var attribute in _attributes)
        {
            var choices = attribute.Text.Split('|');
            copy._attributes.Add(attribute with { Text = choices[sampleIndex % choices.Length] });
        }
        return copy;
    }

    /// <summary>Returns a copy of the element and everything in it, with every attribute changed by a function.</summary>
    internal Markup Copy(Func<MarkupAttribute, MarkupAttribute> change)
    {
        var copy = new Markup(Name, File, Line);
        copy._attributes.AddRange(_attributes.Select(change));
        copy._children.AddRange(_children.Select(child => child.Copy(change)));
        return copy;
    }

    /// <summary>Returns a copy of the element without its attributes and children.</summary>
    internal Markup Bare() => new(Name, File, Line);

    private static Markup ReadElement(XmlReader reader, string file)
    {
        var lines = (IXmlLineInfo)reader;
        var element = new Markup(reader.Name, file, lines.LineNumber);
        for (var more = reader.MoveToFirstAttribute(); more; more = reader.MoveToNextAttribute())
        {
            element._attributes.Add(new MarkupAttribute(reader.Name, reader.Value, file, lines.LineNumber));
        }
        return element;
    }

    private float ToNumber(string name, string text) =>
        float.TryParse(text, System.Globalization.NumberStyles.Float, System.Globalization.CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number
            : throw Wrong(name, "a number");
}
