namespace Vantor.Engine;

/// <summary>A mesh on the graphics card.</summary>
internal sealed class GpuMesh
{
    private readonly GpuMeshes _meshes;
    private readonly BufferPart _part;

    /// <param name="owner">The graphics card.</param>
    /// <param name="all">All meshes on the graphics card, to which this mesh is added.</param>
    /// <param name="mesh">The mesh to copy.</param>
    /// <param name="isFlat">Whether the mesh is for shaders that take a triangle's normal and colour from its last vertex.</param>
    public GpuMesh(Gpu owner, GpuMeshes all, Mesh mesh, bool isFlat)
    {
        (Owner, _meshes, Version) = (owner, all, mesh.Version);
        if (isFlat)
        {
            var flatMesh = new FlatShadedMesh(mesh);
            _part = all.Add([.. flatMesh.Vertices.Select(vertex => ReadVertex(mesh, vertex))], flatMesh.Triangles);
            return;
        }
        var indexes = new Dictionary<GpuMeshes.Vertex, int>(); // merges equal vertices, to save drawing time
        var triangles = new int[mesh.Triangles.Length];
        for (var i = 0; i < triangles.Length; i++)
        {
            var vertex = ReadVertex(mesh, mesh.Triangles[i]);
            indexes.TryAdd(vertex, indexes.Count);
            triangles[i] = indexes[vertex];
        }
        _part = all.Add([.. indexes.Keys], triangles);
    }

    ~GpuMesh() => _meshes.Remove(_part); // Remove can be called on the thread of finalizers

    public Gpu Owner { get; }

    /// <summary>The <see cref="Mesh.Version"/> that was copied to the graphics card.</summary>
    public int Version { get; }

    /// <summary>Draws copies of the mesh.</summary>
    /// <param name="first">Index of the first copy in <see cref="DrawList.Copies"/>.</param>
    public void Draw(int first, int count) => _meshes.Draw(_part, first, count);

    private static GpuMeshes.Vertex ReadVertex(Mesh mesh, int vertex) => new()
    {
        Position = mesh.Vertices[vertex],
        Normal = mesh.Normals.Length == 0 ? Vector3.UnitY : mesh.Normals[vertex],
        Color = mesh.Colors.Length == 0 ? uint.MaxValue : mesh.Colors[vertex].ToBytes(),
        Uv = mesh.Uvs.Length == 0 ? default : mesh.Uvs[vertex],
    };

    /// <summary>The mesh's part of the two buffers that all meshes share: one for vertices, and one for triangles with three indexes each.</summary>
    internal readonly record struct BufferPart(int FirstVertex, int VertexCount, int FirstIndex, int IndexCount);
}
