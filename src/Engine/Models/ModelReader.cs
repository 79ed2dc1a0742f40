using System.Globalization;
using System.Xml.Linq;

namespace Vantor.Engine;

/// <summary>
/// Reads models. A model is XML: shapes (<c>Box</c>, <c>Prism</c>, <c>Cone</c>, <c>Gable</c>, <c>Ball</c>, <c>Sheet</c>),
/// the ground of an island (<c>Board</c>, <c>Beach</c>, <c>Sea</c>), movable <c>Part</c>s with shapes of their own, <c>Group</c>s that place several shapes at once, and <c>Use</c> of
/// another model. <c>Add</c> gives the object that it stands in a component, such as a ParticleSystem, with values for its
/// public fields. With <c>shadow="none"</c>, a small thing costs less to draw;
/// <c>material</c> names a shader with its values, see <see cref="ModelMaterials"/>. Places are "x,y,z", angles degrees,
/// colours "#RRGGBB" or names from the palette; "team" takes the colour that a copy is given.
/// </summary>
public sealed class ModelReader
{
    private const string _paletteName = "palette";

    /// <summary>See the Lit shader: no opacity lets the copy's own colour through.</summary>
    private static readonly Color _team = new(1, 1, 1, 0);

    private readonly Func<string, string?> _read;
    private readonly Dictionary<string, Color> _palette = new() { ["team"] = _team };
    private readonly Dictionary<string, ModelRecipe?> _known = [];

    /// <param name="read">Gives a model's text by its name, or null when there is none.</param>
    public ModelReader(Func<string, string?> read)
    {
        _read = read;
        foreach (var color in ReadXml(_paletteName)?.Attributes() ?? [])
        {
            _palette[color.Name.LocalName] = Color.Parse(color.Value);
        }
    }

    /// <summary>Models from the files of a folder.</summary>
    public static ModelReader FromFolder(string folder) => new(name =>
        Path.Combine(folder, name + ".model") is var path && File.Exists(path) ? File.ReadAllText(path) : null);

    /// <summary>Null when there is no such model.</summary>
    public ModelRecipe? Find(string name)
    {
        if (!_known.TryGetValue(name, out var known))
        {
            var xml = ReadXml(name);
            _known[name] = known = xml == null ? null : ReadPart(xml, name);
        }
        return known;
    }

    /// <summary>By "#RRGGBB" or a name from the palette; null when there is none.</summary>
    internal Color? FindColor(string text) => _palette.TryGetValue(text, out var named) || Color.TryParse(text, out named) ? named : null;

    /// <summary>A model from text at hand.</summary>
    public ModelRecipe Parse(string name, string xml) => ReadPart(XElement.Parse(xml), name);

    private XElement? ReadXml(string name) => _read(name) is { } text ? XElement.Parse(text) : null;

    private ModelRecipe ReadPart(XElement xml, string name)
    {
        var shapes = new MeshBuilder();
        var parts = new List<ModelRecipe>();
        var components = new List<ModelComponent>();
        ReadShapes(xml, Matrix4x4.Identity, shapes, parts, components);
        return new ModelRecipe(name, shapes.IsEmpty ? null : shapes.Build(name), parts, components)
        {
            CastsShadow = xml.Attribute("shadow")?.Value != "none",
            Material = xml.Attribute("material") is { } material ? ModelMaterials.Find(material.Value, this) : ModelRecipe.Lit,
        };
    }

    private void ReadShapes(XElement xml, Matrix4x4 place, MeshBuilder shapes, List<ModelRecipe> parts, List<ModelComponent> components)
    {
        foreach (var shape in xml.Elements())
        {
            var there = PlaceOf(shape) * place;
            shapes.Place = there;
            switch (shape.Name.LocalName)
            {
                case "Box":
                    shapes.Box(Vector(shape, "size"), ColorOf(shape), ColorOf(shape, "top"));
                    break;
                case "Prism":
                    var radius = Number(shape, "radius", 1);
                    shapes.Prism(radius, Number(shape, "topRadius", radius), Number(shape, "height", 1), Sides(shape), ColorOf(shape), ColorOf(shape, "top"));
                    break;
                case "Cone":
                    shapes.Prism(Number(shape, "radius", 1), 0, Number(shape, "height", 1), Sides(shape), ColorOf(shape));
                    break;
                case "Gable":
                    shapes.Gable(Vector(shape, "size"), ColorOf(shape), ColorOf(shape, "wall") ?? ColorOf(shape));
                    break;
                case "Ball":
                    shapes.Ball(Vector(shape, "size"), Sides(shape), ColorOf(shape));
                    break;
                case "Sheet":
                    shapes.Sheet([.. Text(shape, "corners").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseVector)], ColorOf(shape), ColorOf(shape, "back"));
                    break;
                case "Board":
                    IslandShapes.Board(shapes, Number(shape, "radius", 20), Number(shape, "cell", 1.5f), ColorOf(shape), ColorOf(shape, "odd") ?? ColorOf(shape), ColorOf(shape, "path") ?? ColorOf(shape), ColorOf(shape, "edge") ?? ColorOf(shape));
                    break;
                case "Beach":
                    IslandShapes.Beach(shapes, Number(shape, "radius", 20), Number(shape, "height", 1), Number(shape, "breadth", 4), ColorOf(shape), ColorOf(shape, "wet") ?? ColorOf(shape));
                    break;
                case "Sea":
                    IslandShapes.Sea(shapes, Number(shape, "radius", 20), Number(shape, "reach", 60), ColorOf(shape), ColorOf(shape, "deep") ?? ColorOf(shape));
                    break;
                case "Group":
                    ReadShapes(shape, there, shapes, parts, components);
                    break;
                case "Use":
                    var used = ReadXml(Text(shape, "model")) ?? throw Wrong(shape, "uses a model that isn't there");
                    ReadShapes(used, there, shapes, parts, components);
                    break;
                case "Part":
                    var part = ReadPart(shape, Text(shape, "name"));
                    part.Place = there;
                    parts.Add(part);
                    break;
                case "Add":
                    components.Add(new ModelComponent(shape, this));
                    break;
                default:
                    throw Wrong(shape, "is no shape");
            }
        }
    }

    private static Matrix4x4 PlaceOf(XElement xml) =>
        Matrix4x4.CreateScale(Number(xml, "scale", 1)) *
        Matrix4x4.CreateFromQuaternion(Rotations.FromEuler(Vector(xml, "turn"))) *
        Matrix4x4.CreateTranslation(Vector(xml, "at"));

    private Color ColorOf(XElement xml) => ColorOf(xml, "color") ?? throw Wrong(xml, "needs a color");

    private Color? ColorOf(XElement xml, string name)
    {
        var text = xml.Attribute(name)?.Value;
        return text == null ? null : FindColor(text) ?? throw Wrong(xml, $"has no colour \"{text}\"");
    }

    private static int Sides(XElement xml) => (int)Number(xml, "sides", 8);

    private static float Number(XElement xml, string name, float usual) =>
        xml.Attribute(name) is { } text ? float.Parse(text.Value, CultureInfo.InvariantCulture) : usual;

    private static Vector3 Vector(XElement xml, string name) => xml.Attribute(name) is { } text ? ParseVector(text.Value) : default;

    internal static Vector3 ParseVector(string text)
    {
        var parts = text.Split(',');
        return parts.Length == 3
            ? new Vector3(Parse(parts[0]), Parse(parts[1]), Parse(parts[2]))
            : throw new FormatException($"\"{text}\" isn't x,y,z.");
    }

    private static float Parse(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static string Text(XElement xml, string name) => xml.Attribute(name)?.Value ?? throw Wrong(xml, $"needs {name}");

    internal static FormatException Wrong(XElement xml, string what) => new($"Model: {xml} {what}.");
}
