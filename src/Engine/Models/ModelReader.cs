using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Vantor.Engine;

/// <summary>
/// Reads models, which are XML files. The README in content/models describes their elements and attributes. The colour
/// "team" can differ between the copies of a model.
/// </summary>
public sealed class ModelReader
{
    /// <summary>The file with the named colours, beside the models.</summary>
    public const string PaletteFile = "palette.model";

    private const string _teamName = "team";

    /// <summary>Names of the attributes that place an element.</summary>
    private static readonly string[] _placeAttributes = ["at", "turn", "scale"];

    // Names of the attributes that the elements Group, Part and Use can have.
    private static readonly string[] _groupAttributes = ["shadow", "material"];
    private static readonly string[] _partAttributes = ["name", "shown", "layer", .. _groupAttributes];
    private static readonly string[] _useAttributes = ["model", _teamName];

    /// <summary>The colour "team". Its opacity of 0 makes the shader Lit show the copy's own colour.</summary>
    private static readonly Color _team = new(1, 1, 1, 0);

    private readonly Func<string, string?> _read;
    private readonly Dictionary<string, Color> _palette = new() { [_teamName] = _team };

    /// <summary>The models that were read, by name; null for a missing file.</summary>
    private readonly Dictionary<string, ModelRecipe?> _known = [];
    private readonly Dictionary<string, AnimatorController> _controllers = [];

    /// <summary>The meshes of all models that were read since the last call of <see cref="Parse"/>, which empties this list.</summary>
    private readonly List<Mesh> _meshes = [];

    /// <summary>
    /// The parts that were read since the last call of <see cref="Parse"/>, by their descriptions from <see cref="Describe"/>.
    /// Large models have hundreds of equal parts.
    /// </summary>
    private readonly Dictionary<string, ModelRecipe> _parts = [];

    /// <summary>The files of models that other models use, by name; null for a missing file.</summary>
    private readonly Dictionary<string, XElement?> _used = [];

    /// <summary>Mesh builders that aren't in use. They are reused, so that each only grows once to the size of the largest mesh.</summary>
    private readonly Stack<MeshBuilder> _builders = [];

    /// <param name="read">Returns the text of a file, or null if there is none. The names of models have no ending, see <see cref="FileOf"/>.</param>
    public ModelReader(Func<string, string?> read)
    {
        _read = read;
        foreach (var color in ReadXml(Path.GetFileNameWithoutExtension(PaletteFile))?.Attributes() ?? [])
        {
            _palette[color.Name.LocalName] = Color.Parse(color.Value);
        }
    }

    /// <summary>Creates a reader for the model files of a folder.</summary>
    public static ModelReader FromFolder(string folder) => new(name =>
        Path.Combine(folder, FileOf(name)) is var path && File.Exists(path) ? File.ReadAllText(path) : null);

    /// <summary>Returns the name of a model's file. A name that already has an ending stays as it is.</summary>
    public static string FileOf(string name) => Path.HasExtension(name) ? name : name + ".model";

    /// <summary>Returns the model with a name, or null if there is none.</summary>
    public ModelRecipe? Find(string name)
    {
        if (!_known.TryGetValue(name, out var known))
        {
            var xml = ReadXml(name);
            _known[name] = known = xml == null ? null : ReadPart(xml, name);
        }
        return known;
    }

    /// <summary>Returns a colour by its name in the palette, or else reads it with <see cref="Color.TryParse"/>; null if there is none.</summary>
    internal Color? FindColor(string text) => _palette.TryGetValue(text, out var named) || Color.TryParse(text, out named) ? named : null;

    /// <summary>Reads a model from a text. Models that it inserts with <c>Use</c> are read again, because they may have changed.</summary>
    public ModelRecipe Parse(string name, string xml)
    {
        _meshes.Clear();
        _parts.Clear();
        _used.Clear();
        return ReadPart(XElement.Parse(xml, LoadOptions.SetLineInfo), name);
    }

    /// <summary>Returns the controller in a file, such as "knight.controller".</summary>
    internal AnimatorController FindController(string file)
    {
        if (!_controllers.TryGetValue(file, out var known) || known == null) // null if it was destroyed
        {
            var text = _read(file) ?? throw new FormatException($"there is no file \"{file}\"");
            _controllers[file] = known = AnimatorFile.Read(text);
        }
        return known;
    }

    private XElement? ReadXml(string name) => _read(name) is { } text ? XElement.Parse(text, LoadOptions.SetLineInfo) : null;

    /// <summary>Returns the file of a model that another one uses, or null if it is missing.</summary>
    private XElement? FindUsed(string name)
    {
        if (!_used.TryGetValue(name, out var known))
        {
            _used[name] = known = ReadXml(name);
        }
        return known;
    }

    /// <summary>Reads a whole model, or a part that can move on its own.</summary>
    private ModelRecipe ReadPart(XElement xml, string name)
    {
        CheckAttributes(xml, _partAttributes);
        var shapes = _builders.TryPop(out var spare) ? spare : new MeshBuilder();
        var parts = new List<ModelRecipe>();
        var components = new List<ModelComponent>();
        ReadShapes(xml, Matrix4x4.Identity, shapes, parts, components);
        var mesh = shapes.IsEmpty ? null : FindOrAddMesh(shapes.Build(name));
        shapes.Clear();
        _builders.Push(shapes);
        var shadow = FindInherited(xml, "shadow")?.Value;
        if (shadow is not (null or "none"))
        {
            throw Error(xml, $"has shadow=\"{shadow}\": write \"none\", or leave it out");
        }
        var material = FindInherited(xml, "material");
        return new ModelRecipe(name, mesh, parts, components)
        {
            CastsShadow = shadow == null,
            IsShown = xml.Attribute("shown") is not { } shown || Read(xml, shown, ParseFlag),
            Layer = xml.Attribute("layer")?.Value ?? "",
            Material = material == null ? ModelRecipe.DefaultMaterial : Read(xml, material, text => ModelMaterials.Find(text, this)),
        };
    }

    /// <summary>Reads a part of a model. Parts that differ only in their place are read once.</summary>
    private ModelRecipe FindPart(XElement xml)
    {
        var description = new StringBuilder($"{FindInherited(xml, "shadow")?.Value} {FindInherited(xml, "material")?.Value} {_palette[_teamName]} ");
        Describe(xml, description, hasPlace: false);
        var key = description.ToString();
        if (!_parts.TryGetValue(key, out var known))
        {
            _parts[key] = known = ReadPart(xml, Text(xml, "name"));
        }
        return known;
    }

    /// <summary>
    /// Writes an element with its children as a text. Equal elements have equal texts. Its position, rotation and scale are left
    /// out if <paramref name="hasPlace"/> is false.
    /// </summary>
    private static void Describe(XElement xml, StringBuilder into, bool hasPlace = true)
    {
        into.Append(xml.Name.LocalName);
        foreach (var attribute in xml.Attributes())
        {
            if (hasPlace || Array.IndexOf(_placeAttributes, attribute.Name.LocalName) < 0)
            {
                into.Append(' ').Append(attribute.Name.LocalName).Append('=').Append(attribute.Value).Append('"');
            }
        }
        foreach (var child in xml.Elements())
        {
            Describe(child, into.Append('<'));
        }
        into.Append('>');
    }

    /// <summary>Returns an attribute of an element or, if it is missing there, of the nearest element around it; null if there is none.</summary>
    private static XAttribute? FindInherited(XElement xml, string name) => xml.AncestorsAndSelf().Attributes(name).FirstOrDefault();

    /// <summary>Returns an equal mesh if there is one, or else adds this one. Parts with the same mesh are drawn in one call.</summary>
    private Mesh FindOrAddMesh(Mesh mesh)
    {
        foreach (var known in _meshes)
        {
            if (mesh.LooksLike(known))
            {
                return known;
            }
        }
        _meshes.Add(mesh);
        return mesh;
    }

    /// <summary>Adds everything that an element contains: shapes to the mesh, and parts and components to their lists.</summary>
    /// <param name="place">The place of the element within the mesh.</param>
    private void ReadShapes(XElement xml, Matrix4x4 place, MeshBuilder shapes, List<ModelRecipe> parts, List<ModelComponent> components)
    {
        foreach (var child in xml.Elements())
        {
            var ownPlace = PlaceOf(child) * place;
            shapes.Place = ownPlace;
            switch (child.Name.LocalName)
            {
                case "Group":
                    CheckAttributes(child, _groupAttributes);
                    ReadShapes(child, ownPlace, shapes, parts, components);
                    break;
                case "Use":
                    CheckAttributes(child, _useAttributes);
                    var used = FindUsed(Text(child, "model")) ?? throw Error(child, "uses a model that doesn't exist");
                    var team = _palette[_teamName];
                    _palette[_teamName] = ColorOf(child, _teamName) ?? team;
                    ReadShapes(used, ownPlace, shapes, parts, components);
                    _palette[_teamName] = team;
                    break;
                case "Part":
                    parts.Add(FindPart(child).At(ownPlace));
                    break;
                case "Add":
                    components.Add(new ModelComponent(child, this));
                    break;
                default:
                    if (!ModelShapes.All.TryGetValue(child.Name.LocalName, out var kind))
                    {
                        throw Error(child, "isn't a shape");
                    }
                    CheckAttributes(child, kind.Attributes);
                    kind.Add(shapes, child, this);
                    break;
            }
        }
    }

    /// <summary>Throws an error if an element has an unknown attribute, which would otherwise be ignored.</summary>
    /// <param name="known">Names of the attributes that are read, besides those that place the element.</param>
    private static void CheckAttributes(XElement xml, string[] known)
    {
        for (var attribute = xml.FirstAttribute; attribute != null; attribute = attribute.NextAttribute)
        {
            var name = attribute.Name.LocalName;
            if (Array.IndexOf(known, name) < 0 && Array.IndexOf(_placeAttributes, name) < 0)
            {
                throw Error(xml, $"can't have a value \"{name}\", only {string.Join(", ", known.Concat(_placeAttributes))}");
            }
        }
    }

    /// <summary>Returns the position, rotation and scale that an element has within the element around it.</summary>
    private static Matrix4x4 PlaceOf(XElement xml)
    {
        var hasThreeScales = xml.Attribute("scale")?.Value.Contains(',') == true;
        var scale = hasThreeScales ? Vector(xml, "scale") : new Vector3(Number(xml, "scale", 1));
        return Matrix4x4.CreateScale(scale) *
            Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(Vector(xml, "turn"))) *
            Matrix4x4.CreateTranslation(Vector(xml, "at"));
    }

    /// <summary>Returns the colour in the attribute "color", which must exist.</summary>
    internal Color ColorOf(XElement xml) => ColorOf(xml, "color") ?? throw Error(xml, "needs a color");

    /// <summary>Returns the colour in an attribute; null if the element doesn't have this attribute.</summary>
    internal Color? ColorOf(XElement xml, string name)
    {
        var text = xml.Attribute(name)?.Value;
        return text == null ? null : FindColor(text) ?? throw Error(xml, $"uses the colour \"{text}\", which doesn't exist");
    }

    internal static float Number(XElement xml, string name, float otherwise) =>
        xml.Attribute(name) is { } text ? Read(xml, text, ParseNumber) : otherwise;

    /// <summary>Returns the vector in an attribute; zero if the element doesn't have this attribute.</summary>
    internal static Vector3 Vector(XElement xml, string name) => xml.Attribute(name) is { } text ? Read(xml, text, ParseVector) : default;

    /// <summary>Reads the value of an attribute. If it is invalid, throws an error that also names the element.</summary>
    /// <param name="parse">Returns the value, or throws an error that says what to write.</param>
    internal static T Read<T>(XElement xml, XAttribute attribute, Func<string, T> parse)
    {
        try
        {
            return parse(attribute.Value);
        }
        catch (FormatException mistake)
        {
            throw Error(xml, $"has {attribute}: {mistake.Message}");
        }
    }

    internal static Vector3 ParseVector(string text)
    {
        var parts = text.Split(',');
        return parts.Length == 3
            ? new Vector3(ParseNumber(parts[0]), ParseNumber(parts[1]), ParseNumber(parts[2]))
            : throw new FormatException("write three numbers x,y,z");
    }

    internal static float ParseNumber(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" isn't a number");

    internal static bool ParseFlag(string text) => text switch
    {
        "yes" => true,
        "no" => false,
        _ => throw new FormatException("write \"yes\" or \"no\""),
    };

    /// <summary>Returns the text of an attribute, which must exist.</summary>
    internal static string Text(XElement xml, string name) => xml.Attribute(name)?.Value ?? throw Error(xml, $"needs {name}");

    /// <summary>
    /// Creates an error that names the element and its line. The message begins with the element, so the mistake is the rest of a
    /// sentence, such as "needs a color".
    /// </summary>
    internal static ModelException Error(XElement xml, string mistake) => new(((IXmlLineInfo)xml).LineNumber, $"{new XElement(xml.Name, xml.Attributes())} {mistake}");
}
