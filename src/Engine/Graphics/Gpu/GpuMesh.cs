namespace Vantor.Engine;

/// <summary>A mesh on the graphics card.</summary>
internal sealed class GpuMesh
{
    private readonly GpuMeshes _all;
    private readonly Place _place;

    /// <param name="owner">The card.</param>
    /// <param name="all">Where it keeps its meshes.</param>
    /// <param name="mesh">What to copy.</param>
    /// <param name="isFlat">For shaders that take a triangle's normal and colour from its last corner.</param>
    public GpuMesh(Gpu owner, GpuMeshes all, Mesh mesh, bool isFlat)
    {
        (Owner, _all, Version) = (owner, all, mesh.Version);
        if (isFlat)
        {
            var corners = new FlatCorners(mesh);
            _place = all.Add([.. corners.Vertices.Select(vertex => ReadVertex(mesh, vertex))], corners.Triangles);
            return;
        }
        var known = new Dictionary<GpuMeshes.Vertex, int>(); // corners that are alike count once: shading them is half the work
        var triangles = new int[mesh.Triangles.Length];
        for (var i = 0; i < triangles.Length; i++)
        {
            var vertex = ReadVertex(mesh, mesh.Triangles[i]);
            known.TryAdd(vertex, known.Count);
            triangles[i] = known[vertex];
        }
        _place = all.Add([.. known.Keys], triangles);
    }

    ~GpuMesh() => _all.Remove(_place);

    public Gpu Owner { get; }

    public int Version { get; }

    /// <summary>Draws copies whose places begin at <paramref name="first"/>.</summary>
    public void Draw(int first, int count) => _all.Draw(_place, first, count);

    private static GpuMeshes.Vertex ReadVertex(Mesh mesh, int vertex) => new()
    {
        Position = mesh.Vertices[vertex],
        Normal = mesh.Normals.Length == 0 ? Vector3.UnitY : mesh.Normals[vertex],
        Color = mesh.Colors.Length == 0 ? uint.MaxValue : mesh.Colors[vertex].ToBytes(),
        Uv = mesh.Uvs.Length == 0 ? default : mesh.Uvs[vertex],
    };

    /// <summary>Its corners and triangles among those of all meshes. <see cref="Count"/> is three a triangle.</summary>
    internal readonly record struct Place(int Vertex, int VertexCount, int Triangle, int Count);
}
