namespace Vantor.Engine;

/// <summary>
/// Builds a mesh from simple shapes with flat colours. The origin of a shape is the middle of its underside. The underside itself is left out, because it
/// is never visible.
/// </summary>
public sealed class MeshBuilder
{
    private readonly List<Vector3> _vertices = [];
    private readonly List<Vector3> _normals = [];
    private readonly List<Color> _colors = [];
    private readonly List<Vector2> _uvs = [];

    /// <summary>Position, rotation and scale of the shapes that are added next.</summary>
    public Matrix4x4 Place { get; set; } = Matrix4x4.Identity;

    public bool IsEmpty => _vertices.Count == 0;

    /// <summary>Adds a triangle. Its corners are in clockwise order when seen from the front.</summary>
    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color color) => Triangle(new(a, color, default), new(b, color, default), new(c, color, default));

    /// <summary>Adds a triangle with a colour for each corner. The corners are in clockwise order when seen from the front.</summary>
    public void Triangle(MeshCorner a, MeshCorner b, MeshCorner c)
    {
        var start = Vector3.Transform(a.Position, Place);
        var crossProduct = Vector3.Cross(Vector3.Transform(b.Position, Place) - start, Vector3.Transform(c.Position, Place) - start);
        if (crossProduct.LengthSquared() == 0)
        {
            return; // skips triangles without an area, as in the middle of a disc
        }
        var normal = Vector3.Normalize(crossProduct);
        foreach (var corner in (ReadOnlySpan<MeshCorner>)[a, b, c])
        {
            _vertices.Add(Vector3.Transform(corner.Position, Place));
            _normals.Add(normal);
            _colors.Add(corner.Color);
            _uvs.Add(corner.Uv);
        }
    }

    /// <summary>Adds a flat shape with four corners. They are in clockwise order when seen from the front.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color color)
    {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }

    /// <summary>Adds a box, whose upper side can have a colour of its own.</summary>
    public void Box(Vector3 size, Color color, Color? top = null)
    {
        var (x, y, z) = (size.X / 2, size.Y, size.Z / 2);
        Quad(new(-x, y, -z), new(-x, y, z), new(x, y, z), new(x, y, -z), top ?? color);
        Quad(new(-x, 0, -z), new(-x, y, -z), new(x, y, -z), new(x, 0, -z), color);
        Quad(new(x, 0, z), new(x, y, z), new(-x, y, z), new(-x, 0, z), color);
        Quad(new(x, 0, -z), new(x, y, -z), new(x, y, z), new(x, 0, z), color);
        Quad(new(-x, 0, z), new(-x, y, z), new(-x, y, -z), new(-x, 0, -z), color);
    }

    /// <summary>Adds a column with straight sides. With a top radius of zero, it is a cone.</summary>
    public void Prism(float bottomRadius, float topRadius, float height, int sides, Color color, Color? top = null)
    {
        for (var i = 0; i < sides; i++)
        {
            var (from, to) = (Direction(i, sides), Direction(i + 1, sides));
            var topCenter = Vector3.UnitY * height;
            var (bottomFrom, bottomTo) = (from * bottomRadius, to * bottomRadius);
            var (topFrom, topTo) = ((from * topRadius) + topCenter, (to * topRadius) + topCenter);
            if (topRadius <= 0)
            {
                Triangle(bottomFrom, topFrom, bottomTo, color);
                continue;
            }
            Quad(bottomFrom, topFrom, topTo, bottomTo, color);
            Triangle(topCenter, topTo, topFrom, top ?? color);
        }
    }

    /// <summary>Adds a roof whose ridge runs along z. Its triangular ends are walls.</summary>
    public void Gable(Vector3 size, Color roof, Color wall)
    {
        var (x, y, z) = (size.X / 2, size.Y, size.Z / 2);
        Quad(new(-x, 0, z), new(0, y, z), new(0, y, -z), new(-x, 0, -z), roof);
        Quad(new(x, 0, -z), new(0, y, -z), new(0, y, z), new(x, 0, z), roof);
        Triangle(new(-x, 0, -z), new(0, y, -z), new(x, 0, -z), wall);
        Triangle(new(x, 0, z), new(0, y, z), new(-x, 0, z), wall);
    }

    /// <summary>Adds a flat ring on the ground, visible from above. Its colour can change towards the edge.</summary>
    public void Ring(float inner, float outer, int sides, Color color, Color? edge = null)
    {
        for (var i = 0; i < sides; i++)
        {
            var (from, to) = (Direction(i, sides), Direction(i + 1, sides));
            MeshCorner a = new(from * inner, color, default), b = new(to * inner, color, default);
            MeshCorner c = new(to * outer, edge ?? color, default), d = new(from * outer, edge ?? color, default);
            Triangle(a, b, c);
            Triangle(a, c, d);
        }
    }

    /// <summary>Adds a flat shape that is visible from both sides, such as a flag or a cape. Seen from the front, its corners are in clockwise order.</summary>
    public void Sheet(ReadOnlySpan<Vector3> corners, Color color, Color? back = null)
    {
        Vector3[] behind = [.. corners];
        behind.AsSpan(1).Reverse();
        Face(corners, color);
        Face(behind, back ?? color);
    }

    /// <summary>Adds a flat shape that is only visible from the side on which its corners are in clockwise order.</summary>
    public void Face(ReadOnlySpan<Vector3> corners, Color color)
    {
        for (var i = 2; i < corners.Length; i++)
        {
            Triangle(corners[0], corners[i - 1], corners[i], color);
        }
    }

    /// <summary>Adds a ball made of flat faces, which stands on its lowest point.</summary>
    public void Ball(Vector3 size, int sides, Color color)
    {
        var rings = Math.Max(sides / 2, 2);
        Vector3 Point(int ring, int side)
        {
            var (up, outwards) = MathF.SinCos((((float)ring / rings) - 0.5f) * MathF.PI);
            return ((Direction(side, sides) * outwards) + (Vector3.UnitY * (up + 1))) * size / 2;
        }
        for (var ring = 0; ring < rings; ring++)
        {
            for (var side = 0; side < sides; side++)
            {
                var (lowerFrom, lowerTo) = (Point(ring, side), Point(ring, side + 1));
                var (upperFrom, upperTo) = (Point(ring + 1, side), Point(ring + 1, side + 1));
                if (ring < rings - 1) // the highest ring ends in a single point
                {
                    Triangle(lowerFrom, upperFrom, upperTo, color);
                }
                if (ring > 0) // the lowest ring begins in a single point
                {
                    Triangle(lowerFrom, upperTo, lowerTo, color);
                }
            }
        }
    }

    public Mesh Build(string name)
    {
        var mesh = new Mesh { Name = name };
        mesh.Set([.. _vertices], [.. Enumerable.Range(0, _vertices.Count)], [.. _normals], [.. _colors], [.. _uvs]);
        return mesh;
    }

    /// <summary>Removes all shapes, to start another mesh.</summary>
    public void Clear()
    {
        _vertices.Clear();
        _normals.Clear();
        _colors.Clear();
        _uvs.Clear();
    }

    /// <summary>Returns the horizontal direction from the middle to a corner of a regular polygon.</summary>
    private static Vector3 Direction(int side, int sides)
    {
        var (z, x) = MathF.SinCos(side * MathF.Tau / sides);
        return new Vector3(x, 0, z);
    }
}
