using System.Xml.Linq;

namespace Vantor.Engine;

/// <summary>The shapes that a model can contain, by their names in the file. The README in content/models describes them.</summary>
internal static class ModelShapes
{
    public static readonly Dictionary<string, Shape> All = new()
    {
        ["Box"] = new(["size", "color", "top"], static (mesh, xml, reader) => mesh.Box(ModelReader.Vector(xml, "size"), reader.ColorOf(xml), reader.ColorOf(xml, "top"))),
        ["Prism"] = new(["radius", "topRadius", "height", "sides", "color", "top"], static (mesh, xml, reader) =>
        {
            var radius = Number(xml, "radius", 1);
            mesh.Prism(radius, Number(xml, "topRadius", radius), Number(xml, "height", 1), Sides(xml), reader.ColorOf(xml), reader.ColorOf(xml, "top"));
        }),
        ["Cone"] = new(["radius", "height", "sides", "color"], static (mesh, xml, reader) => mesh.Prism(Number(xml, "radius", 1), 0, Number(xml, "height", 1), Sides(xml), reader.ColorOf(xml))),
        ["Gable"] = new(["size", "color", "wall"], static (mesh, xml, reader) => mesh.Gable(ModelReader.Vector(xml, "size"), reader.ColorOf(xml), ColorOr(xml, "wall", reader))),
        ["Ball"] = new(["size", "sides", "color"], static (mesh, xml, reader) => mesh.Ball(ModelReader.Vector(xml, "size"), Sides(xml), reader.ColorOf(xml))),
        ["Ring"] = new(["inner", "radius", "sides", "color", "outer"], static (mesh, xml, reader) =>
            mesh.Ring(Number(xml, "inner", 0), Number(xml, "radius", 1), Sides(xml), reader.ColorOf(xml), reader.ColorOf(xml, "outer"))),
        ["Sheet"] = new(["corners", "color", "back"], static (mesh, xml, reader) =>
            mesh.Sheet(Corners(xml), reader.ColorOf(xml), reader.ColorOf(xml, "back"))),
        ["Face"] = new(["corners", "color"], static (mesh, xml, reader) => mesh.Face(Corners(xml), reader.ColorOf(xml))),
        ["Board"] = new(["radius", "roundness", "cell", "color", "odd", "path", "edge"], static (mesh, xml, reader) =>
            IslandShapes.Board(
                mesh, Number(xml, "radius", 20), Roundness(xml), Number(xml, "cell", 1.5f),
                reader.ColorOf(xml), ColorOr(xml, "odd", reader), reader.ColorOf(xml, "path"), ColorOr(xml, "edge", reader))),
        ["Beach"] = new(["radius", "roundness", "height", "breadth", "sides", "color", "wet"], static (mesh, xml, reader) =>
            IslandShapes.Beach(
                mesh, Number(xml, "radius", 20), Roundness(xml), Number(xml, "height", 1), Number(xml, "breadth", 4),
                (int)Number(xml, "sides", IslandShapes.Sides), reader.ColorOf(xml), ColorOr(xml, "wet", reader))),
        ["Sea"] = new(["radius", "roundness", "reach", "color", "deep"], static (mesh, xml, reader) =>
            IslandShapes.Sea(mesh, Number(xml, "radius", 20), Roundness(xml), Number(xml, "reach", 60), reader.ColorOf(xml), ColorOr(xml, "deep", reader))),
        ["Crests"] = new(["reach"], static (mesh, xml, _) => IslandShapes.Crests(mesh, Number(xml, "reach", 100))),
    };

    private static Vector3[] Corners(XElement xml) =>
        xml.Attribute("corners") is { } corners
            ? ModelReader.Read(xml, corners, static text => text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ModelReader.ParseVector).ToArray())
            : throw ModelReader.Error(xml, "needs corners");

    private static float Number(XElement xml, string name, float otherwise) => ModelReader.Number(xml, name, otherwise);

    private static float Roundness(XElement xml) => Number(xml, "roundness", 2);

    private static int Sides(XElement xml) => (int)Number(xml, "sides", 8);

    /// <summary>Returns the colour in an attribute, or else the shape's main colour.</summary>
    private static Color ColorOr(XElement xml, string name, ModelReader reader) => reader.ColorOf(xml, name) ?? reader.ColorOf(xml);

    /// <summary>How a shape is read.</summary>
    /// <param name="Attributes">Names of the attributes that the shape can have, besides "at", "turn" and "scale".</param>
    /// <param name="Add">Adds the shape to a mesh.</param>
    public sealed record Shape(string[] Attributes, Action<MeshBuilder, XElement, ModelReader> Add);
}
