namespace Vantor.Engine;

/// <summary>Triangles in memory; they reach the graphics card when they are first drawn. Front faces are clockwise.</summary>
public sealed class Mesh : EngineObject
{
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
}
