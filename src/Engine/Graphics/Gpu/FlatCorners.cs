namespace Vantor.Engine;

/// <summary>
/// Reduces the number of vertices of a mesh, for shaders that take a triangle's normal and colour only from its last vertex. The
/// first two vertices then only need the right position, so all triangles that touch there can share them. With software
/// rendering, drawing takes a third of the time.
/// </summary>
internal sealed class FlatCorners
{
    private readonly Mesh _mesh;

    /// <summary>The index in <see cref="Vertices"/> of each vertex that was added.</summary>
    private readonly Dictionary<(Vector3 Position, Vector3 Normal, Color Color), int> _indexes = [];

    /// <summary>The index in <see cref="Vertices"/> of the first vertex that was added at a position.</summary>
    private readonly Dictionary<Vector3, int> _indexByPosition = [];

    public FlatCorners(Mesh mesh)
    {
        _mesh = mesh;
        var triangles = new int[mesh.Triangles.Length];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            AddLastVertex(i, triangles);
        }
        for (var i = 0; i < triangles.Length; i++)
        {
            if (i % 3 != 2) // not the last vertex of its triangle
            {
                triangles[i] = FindOrAdd(triangles[i]);
            }
        }
        Triangles = triangles;
    }

    /// <summary>The remaining vertices, as indexes into the vertices of the mesh.</summary>
    public List<int> Vertices { get; } = [];

    /// <summary>Three indexes into <see cref="Vertices"/> per triangle.</summary>
    public int[] Triangles { get; }

    /// <summary>
    /// Chooses and adds the last vertex of a triangle. The best is one that was added before. The second best is one at a position
    /// without a vertex, since other triangles can share it. The first two vertices stay indexes into the mesh for now.
    /// </summary>
    /// <param name="start">Index of the triangle's first vertex in both lists of triangles.</param>
    /// <param name="triangles">The new triangles, which receive this one.</param>
    private void AddLastVertex(int start, int[] triangles)
    {
        var corners = _mesh.Triangles.AsSpan(start, 3);
        var last = -1;
        for (var i = 0; i < 3 && last < 0; i++)
        {
            last = _indexes.ContainsKey(KeyOf(corners[i])) ? i : -1;
        }
        for (var i = 0; i < 3 && last < 0; i++)
        {
            last = _indexByPosition.ContainsKey(_mesh.Vertices[corners[i]]) ? -1 : i;
        }
        last = Math.Max(last, 0);
        triangles[start] = corners[(last + 1) % 3];
        triangles[start + 1] = corners[(last + 2) % 3];
        triangles[start + 2] = Add(corners[last]);
    }

    /// <summary>Returns the index of any vertex at the same position. If there is none, adds this vertex of the mesh.</summary>
    private int FindOrAdd(int vertex) => _indexByPosition.TryGetValue(_mesh.Vertices[vertex], out var index) ? index : Add(vertex);

    /// <summary>Adds a vertex of the mesh, unless an equal one was added before. Returns its new index.</summary>
    private int Add(int vertex)
    {
        var key = KeyOf(vertex);
        if (!_indexes.TryGetValue(key, out var index))
        {
            index = Vertices.Count;
            Vertices.Add(vertex);
            _indexes.Add(key, index);
            _indexByPosition.TryAdd(_mesh.Vertices[vertex], index);
        }
        return index;
    }

    private (Vector3, Vector3, Color) KeyOf(int vertex) => (
        _mesh.Vertices[vertex],
        _mesh.Normals.Length == 0 ? default : _mesh.Normals[vertex],
        _mesh.Colors.Length == 0 ? default : _mesh.Colors[vertex]);
}
