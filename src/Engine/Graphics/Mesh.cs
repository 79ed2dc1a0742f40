namespace Vantor.Engine;

/// <summary>
/// A shape made of triangles. It is copied to the graphics card when it is first drawn. Seen from the front, triangles are
/// clockwise.
/// </summary>
public sealed class Mesh : EngineObject
{
    /// <summary>A square of size 1 around the origin. Its front is visible when looking along +z.</summary>
    public static Mesh Quad { get; } = CreateQuad();

    private Mesh? _shadowMesh;
    private Mesh? _outlineShell;

    public Vector3[] Vertices { get; private set; } = [];

    public Vector3[] Normals { get; private set; } = [];

    public Color[] Colors { get; private set; } = [];

    public Vector2[] Uvs { get; private set; } = [];

    /// <summary>Three indexes of vertices per triangle.</summary>
    public int[] Triangles { get; private set; } = [];

    public Bounds Bounds { get; private set; }

    /// <summary>Increases with every change.</summary>
    internal int Version { get; private set; }

    /// <summary>The mesh's data on the graphics card; null until it is first drawn.</summary>
    internal GpuMesh? OnGpu { get; set; }

    /// <summary>The mesh's data for shaders in which each triangle has only one colour; null until such a shader draws the mesh.</summary>
    internal GpuMesh? FlatOnGpu { get; set; }

    /// <summary>Replaces the whole shape. The arrays aren't copied, so don't change them afterwards.</summary>
    public void Set(Vector3[] vertices, int[] triangles, Vector3[]? normals = null, Color[]? colors = null, Vector2[]? uvs = null)
    {
        (Vertices, Triangles, Normals, Colors, Uvs) = (vertices, triangles, normals ?? [], colors ?? [], uvs ?? []);
        Bounds = Bounds.Of(vertices);
        (_shadowMesh, _outlineShell) = (null, null);
        Version++;
    }

    /// <summary>Whether both meshes have the same shape, colours and texture coordinates.</summary>
    internal bool LooksLike(Mesh other) =>
        Vertices.AsSpan().SequenceEqual(other.Vertices) && Colors.AsSpan().SequenceEqual(other.Colors) && Uvs.AsSpan().SequenceEqual(other.Uvs) &&
        Normals.AsSpan().SequenceEqual(other.Normals) && Triangles.AsSpan().SequenceEqual(other.Triangles);

    /// <summary>The mesh that draws this mesh's shadow: its large faces, without normals and colours.</summary>
    internal Mesh ShadowMesh => _shadowMesh == null ? _shadowMesh = CreateShadowMesh() : _shadowMesh;

    /// <summary>
    /// The same shape with connected faces, for drawing outlines. If each vertex is moved by its normal, every face moves
    /// outwards by 1.
    /// </summary>
    internal Mesh Shell
    {
        get
        {
            if (_outlineShell == null)
            {
                _outlineShell = Normals.Length == 0 ? this : CreateShell();
            }
            return _outlineShell;
        }
    }

    private Mesh CreateShadowMesh()
    {
        const float minAreaFraction = 0.0015f; // smaller triangles, compared to the mesh's size, are hardly visible in a shadow
        var minArea = Bounds.Size.LengthSquared() * minAreaFraction;
        var triangles = new List<int>();
        for (var i = 0; i < Triangles.Length; i += 3)
        {
            var corner = Vertices[Triangles[i]];
            if (Vector3.Cross(Vertices[Triangles[i + 1]] - corner, Vertices[Triangles[i + 2]] - corner).Length() / 2 >= minArea)
            {
                triangles.AddRange(Triangles.AsSpan(i, 3));
            }
        }
        var shadow = new Mesh { Name = Name };
        shadow.Set(Vertices, [.. triangles]);
        return shadow;
    }

    private Mesh CreateShell()
    {
        const float maxFactor = 4; // without a limit, normals would be very long where nearly opposite faces meet, at the edges of thin shapes
        var corners = new Dictionary<Vector3, int>(); // the index of the corner at each position
        var faceNormals = new List<HashSet<Vector3>>(); // for each corner, the normals of the faces that meet there
        var triangles = new int[Triangles.Length];
        for (var i = 0; i < triangles.Length; i++)
        {
            var vertex = Triangles[i];
            if (!corners.TryGetValue(Vertices[vertex], out var corner))
            {
                corner = faceNormals.Count;
                corners.Add(Vertices[vertex], corner);
                faceNormals.Add([]);
            }
            faceNormals[corner].Add(Normals[vertex]);
            triangles[i] = corner;
        }
        var normals = faceNormals.Select(static faces =>
        {
            var sum = faces.Aggregate(Vector3.Add);
            // With this length, the normal moves each of the faces outwards by 1.
            return sum * MathF.Min(faces.Count / sum.LengthSquared(), maxFactor);
        });
        var shell = new Mesh { Name = Name };
        shell.Set([.. corners.Keys], triangles, [.. normals]);
        return shell;
    }

    private static Mesh CreateQuad()
    {
        var quad = new Mesh { Name = "quad" };
        quad.Set(
            [new(-0.5f, -0.5f, 0), new(-0.5f, 0.5f, 0), new(0.5f, 0.5f, 0), new(0.5f, -0.5f, 0)],
            [0, 1, 2, 0, 2, 3],
            [-Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitZ],
            uvs: [new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        return quad;
    }
}
