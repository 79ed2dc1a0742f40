namespace Vantor.Engine;

/// <summary>
/// Reduces the vertices of a mesh for flat shaders. Such a shader takes a triangle's normal and colour only from its last vertex.
/// Triangles can therefore share their other vertices, and those of one face also the last one. Software rendering takes a third
/// of the time this way.
/// </summary>
internal sealed class FlatCorners
{
    private readonly Mesh _mesh;
    private readonly Dictionary<(Vector3 Position, Vector3 Normal, Color Color), int> _corners = [];
    private readonly Dictionary<Vector3, int> _vertexByPosition = [];

    public FlatCorners(Mesh mesh)
    {
        _mesh = mesh;
        var triangles = new int[mesh.Triangles.Length];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            PlaceLast(i, triangles);
        }
        for (var i = 0; i < triangles.Length; i++)
        {
            if (i % 3 != 2)
            {
                triangles[i] = Find(triangles[i]);
            }
        }
        Triangles = triangles;
    }

    /// <summary>The remaining vertices, as indexes into the vertices of the mesh.</summary>
    public List<int> Vertices { get; } = [];

    /// <summary>Three indexes into <see cref="Vertices"/> per triangle.</summary>
    public int[] Triangles { get; }

    /// <summary>Chooses the last vertex of a triangle: one that was added before, or else one that other triangles can share.</summary>
    private void PlaceLast(int triangle, int[] into)
    {
        var corners = _mesh.Triangles.AsSpan(triangle, 3);
        var last = -1;
        for (var i = 0; i < 3 && last < 0; i++)
        {
            last = _corners.ContainsKey(KeyOf(corners[i])) ? i : -1;
        }
        for (var i = 0; i < 3 && last < 0; i++)
        {
            last = _vertexByPosition.ContainsKey(_mesh.Vertices[corners[i]]) ? -1 : i;
        }
        last = Math.Max(last, 0);
        into[triangle] = corners[(last + 1) % 3];
        into[triangle + 1] = corners[(last + 2) % 3];
        into[triangle + 2] = Add(corners[last], KeyOf(corners[last]));
    }

    private int Find(int vertex) =>
        _vertexByPosition.TryGetValue(_mesh.Vertices[vertex], out var found) ? found : Add(vertex, KeyOf(vertex));

    private int Add(int vertex, (Vector3, Vector3, Color) key)
    {
        if (!_corners.TryGetValue(key, out var number))
        {
            number = Vertices.Count;
            Vertices.Add(vertex);
            _corners.Add(key, number);
            _vertexByPosition.TryAdd(_mesh.Vertices[vertex], number);
        }
        return number;
    }

    private (Vector3, Vector3, Color) KeyOf(int vertex) => (
        _mesh.Vertices[vertex],
        _mesh.Normals.Length == 0 ? default : _mesh.Normals[vertex],
        _mesh.Colors.Length == 0 ? default : _mesh.Colors[vertex]);
}
