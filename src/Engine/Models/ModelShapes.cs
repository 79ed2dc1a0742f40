using System.Xml.Linq;

namespace Vantor.Engine;

/// <summary>The shapes that a model can contain, by their names in the file. Attributes that are left out have default values.</summary>
internal static class ModelShapes
{
    public static readonly Dictionary<string, Action<MeshBuilder, XElement, ModelReader>> All = new()
    {
        ["Box"] = static (mesh, xml, reader) => mesh.Box(ModelReader.Vector(xml, "size"), reader.ColorOf(xml), reader.ColorOf(xml, "top")),
        ["Prism"] = static (mesh, xml, reader) =>
        {
            var radius = Number(xml, "radius", 1);
            mesh.Prism(radius, Number(xml, "topRadius", radius), Number(xml, "height", 1), Sides(xml), reader.ColorOf(xml), reader.ColorOf(xml, "top"));
        },
        ["Cone"] = static (mesh, xml, reader) => mesh.Prism(Number(xml, "radius", 1), 0, Number(xml, "height", 1), Sides(xml), reader.ColorOf(xml)),
        ["Gable"] = static (mesh, xml, reader) => mesh.Gable(ModelReader.Vector(xml, "size"), reader.ColorOf(xml), ColorOr(xml, "wall", reader)),
        ["Ball"] = static (mesh, xml, reader) => mesh.Ball(ModelReader.Vector(xml, "size"), Sides(xml), reader.ColorOf(xml)),
        ["Ring"] = static (mesh, xml, reader) =>
            mesh.Ring(Number(xml, "inner", 0), Number(xml, "radius", 1), Sides(xml), reader.ColorOf(xml), reader.ColorOf(xml, "outer")),
        ["Sheet"] = static (mesh, xml, reader) =>
            mesh.Sheet(Corners(xml), reader.ColorOf(xml), reader.ColorOf(xml, "back")),
        ["Face"] = static (mesh, xml, reader) => mesh.Face(Corners(xml), reader.ColorOf(xml)),
        ["Board"] = static (mesh, xml, reader) =>
            IslandShapes.Board(
                mesh, Number(xml, "radius", 20), Roundness(xml), Number(xml, "cell", 1.5f),
                reader.ColorOf(xml), ColorOr(xml, "odd", reader), reader.ColorOf(xml, "path"), ColorOr(xml, "edge", reader)),
        ["Beach"] = static (mesh, xml, reader) =>
            IslandShapes.Beach(
                mesh, Number(xml, "radius", 20), Roundness(xml), Number(xml, "height", 1), Number(xml, "breadth", 4),
                (int)Number(xml, "sides", IslandShapes.Sides), reader.ColorOf(xml), ColorOr(xml, "wet", reader)),
        ["Sea"] = static (mesh, xml, reader) =>
            IslandShapes.Sea(mesh, Number(xml, "radius", 20), Roundness(xml), Number(xml, "reach", 60), reader.ColorOf(xml), ColorOr(xml, "deep", reader)),
        ["Crests"] = static (mesh, xml, _) => IslandShapes.Crests(mesh, Number(xml, "reach", 100)),
    };

    private static Vector3[] Corners(XElement xml) =>
        [.. ModelReader.Text(xml, "corners").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ModelReader.ParseVector)];

    private static float Number(XElement xml, string name, float otherwise) => ModelReader.Number(xml, name, otherwise);

    private static float Roundness(XElement xml) => Number(xml, "roundness", 2);

    private static int Sides(XElement xml) => (int)Number(xml, "sides", 8);

    /// <summary>Returns the colour in an attribute, or else the shape's main colour.</summary>
    private static Color ColorOr(XElement xml, string name, ModelReader reader) => reader.ColorOf(xml, name) ?? reader.ColorOf(xml);
}
