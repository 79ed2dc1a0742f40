namespace Vantor.Engine;

/// <summary>Triangles in memory; they reach the graphics card when they are first drawn. Front faces are clockwise.</summary>
public sealed class Mesh : EngineObject
{
    /// <summary>A square of size 1 around the origin, seen by those who look forwards.</summary>
    public static Mesh Quad { get; } = CreateQuad();

    private Mesh? _silhouette;
    private int _silhouetteVersion;

    public Vector3[] Vertices { get; private set; } = [];

    public Vector3[] Normals { get; private set; } = [];

    public Color[] Colors { get; private set; } = [];

    public Vector2[] Uvs { get; private set; } = [];

    /// <summary>Three vertex numbers a triangle.</summary>
    public int[] Triangles { get; private set; } = [];

    public Bounds Bounds { get; private set; }

    internal int Version { get; private set; }

    internal GpuMesh? OnGpu { get; set; }

    /// <summary>The smaller form for shaders with flat colours.</summary>
    internal GpuMesh? FlatOnGpu { get; set; }

    public void Set(Vector3[] vertices, int[] triangles, Vector3[]? normals = null, Color[]? colors = null, Vector2[]? uvs = null)
    {
        (Vertices, Triangles, Normals, Colors, Uvs) = (vertices, triangles, normals ?? [], colors ?? [], uvs ?? []);
        Bounds = Bounds.Of(vertices);
        Version++;
    }

    /// <summary>
    /// What there is to see of this mesh's shadow: large faces only. Without normals and colours it has few corners, and drawing
    /// shadows is a good part of drawing at all.
    /// </summary>
    internal Mesh Silhouette
    {
        get
        {
            if (_silhouette == null || _silhouetteVersion != Version)
            {
                (_silhouette, _silhouetteVersion) = (CreateSilhouette(), Version);
            }
            return _silhouette;
        }
    }

    private Mesh CreateSilhouette()
    {
        const float smallest = 0.0015f;
        var least = Bounds.Size.LengthSquared() * smallest;
        var triangles = new List<int>();
        for (var i = 0; i < Triangles.Length; i += 3)
        {
            var corner = Vertices[Triangles[i]];
            if (Vector3.Cross(Vertices[Triangles[i + 1]] - corner, Vertices[Triangles[i + 2]] - corner).Length() / 2 >= least)
            {
                triangles.AddRange(Triangles.AsSpan(i, 3));
            }
        }
        var made = new Mesh { Name = Name };
        made.Set(Vertices, [.. triangles]);
        return made;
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
