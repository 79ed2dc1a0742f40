namespace Vantor.Engine;

/// <summary>
/// A mesh with fewer vertices, for shaders that take a triangle's normal and colour only from its last vertex. The first two
/// vertices only need the right position, so triangles with different normals can share them. With software rendering, drawing
/// takes a third of the time.
/// </summary>
internal sealed class FlatShadedMesh
{
    private readonly Mesh _mesh;

    /// <summary>The index in <see cref="Vertices"/> of each vertex that was added.</summary>
    private readonly Dictionary<(Vector3 Position, Vector3 Normal, Color Color), int> _indexes = [];

    /// <summary>The index in <see cref="Vertices"/> of the first vertex that was added at a position.</summary>
    private readonly Dictionary<Vector3, int> _indexByPosition = [];

    public FlatShadedMesh(Mesh mesh)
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

    /// <summary>The vertices of this mesh, as indexes into the vertices of the original mesh.</summary>
    public List<int> Vertices { get; } = [];

    /// <summary>Three indexes into <see cref="Vertices"/> per triangle.</summary>
    public int[] Triangles { get; }

    /// <summary>Copies a triangle, and adds its last vertex to <see cref="Vertices"/>. The constructor adds the first two vertices later.</summary>
    /// <param name="start">Where the triangle begins, in the old and in the new triangles.</param>
    /// <param name="triangles">The new triangles.</param>
    private void AddLastVertex(int start, int[] triangles)
    {
        var triangle = _mesh.Triangles.AsSpan(start, 3);
        var last = ChooseLastVertex(triangle);
        triangles[start] = triangle[(last + 1) % 3];
        triangles[start + 1] = triangle[(last + 2) % 3];
        triangles[start + 2] = Add(triangle[last]);
    }

    /// <summary>Returns which vertex of a triangle should be its last, from 0 to 2, so that the new mesh needs few vertices.</summary>
    private int ChooseLastVertex(ReadOnlySpan<int> triangle)
    {
        for (var i = 0; i < triangle.Length; i++)
        {
            if (_indexes.ContainsKey(KeyOf(triangle[i])))
            {
                return i; // the new mesh already has this vertex
            }
        }
        for (var i = 0; i < triangle.Length; i++)
        {
            if (!_indexByPosition.ContainsKey(_mesh.Vertices[triangle[i]]))
            {
                return i; // the new mesh needs a vertex at this position anyway
            }
        }
        return 0; // any vertex will do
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
