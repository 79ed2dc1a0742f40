using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class GpuMesh
{
    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _triangles;
    private readonly int _count;

    /// <param name="owner">The card.</param>
    /// <param name="mesh">What to copy.</param>
    /// <param name="isFlat">For shaders that take a triangle's normal and colour from its last corner.</param>
    public GpuMesh(Gpu owner, Mesh mesh, bool isFlat)
    {
        (Owner, Version) = (owner, mesh.Version);
        _count = mesh.Triangles.Length;
        var corners = isFlat ? new FlatCorners(mesh) : null;
        var vertices = new Vertex[corners?.Vertices.Count ?? mesh.Vertices.Length];
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i] = ReadVertex(mesh, corners?.Vertices[i] ?? i);
        }
        uint array, buffer, triangles;
        Gl.GenVertexArrays(1, &array);
        Gl.GenBuffers(1, &buffer);
        Gl.GenBuffers(1, &triangles);
        (_array, _vertices, _triangles) = (array, buffer, triangles);
        Gl.BindVertexArray(_array);
        Upload(Gl.ArrayBuffer, _vertices, vertices);
        Upload(Gl.ElementArrayBuffer, _triangles, corners?.Triangles ?? mesh.Triangles);
        SetAttribute(0, 3, Gl.Float, 0, nameof(Vertex.Position));
        SetAttribute(1, 3, Gl.Float, 0, nameof(Vertex.Normal));
        SetAttribute(2, 4, Gl.UnsignedByte, 1, nameof(Vertex.Color));
        SetAttribute(3, 2, Gl.Float, 0, nameof(Vertex.Uv));
        for (uint i = 4; i < 9; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribDivisor(i, 1);
        }
    }

    ~GpuMesh()
    {
        GpuTrash.Add(GpuTrash.Kind.VertexArray, _array);
        GpuTrash.Add(GpuTrash.Kind.Buffer, _vertices);
        GpuTrash.Add(GpuTrash.Kind.Buffer, _triangles);
    }

    public Gpu Owner { get; }

    public int Version { get; }

    /// <summary>Draws copies whose places begin at <paramref name="first"/> in the bound buffer.</summary>
    public void Draw(int first, int count)
    {
        Gl.BindVertexArray(_array);
        for (uint i = 0; i < 5; i++)
        {
            Gl.VertexAttribPointer(4 + i, 4, Gl.Float, 0, sizeof(Instance), (void*)((first * sizeof(Instance)) + (i * sizeof(Vector4))));
        }
        Gl.DrawElementsInstanced(Gl.Triangles, _count, Gl.UnsignedInt, null, count);
    }

    private static Vertex ReadVertex(Mesh mesh, int vertex) => new()
    {
        Position = mesh.Vertices[vertex],
        Normal = mesh.Normals.Length == 0 ? Vector3.UnitY : mesh.Normals[vertex],
        Color = mesh.Colors.Length == 0 ? uint.MaxValue : mesh.Colors[vertex].ToBytes(),
        Uv = mesh.Uvs.Length == 0 ? default : mesh.Uvs[vertex],
    };

    private static void Upload<T>(uint kind, uint buffer, T[] data) where T : unmanaged
    {
        Gl.BindBuffer(kind, buffer);
        fixed (T* start = data)
        {
            Gl.BufferData(kind, data.Length * sizeof(T), start, Gl.StaticDraw);
        }
    }

    private static void SetAttribute(uint place, int count, uint type, byte isFraction, string field)
    {
        Gl.EnableVertexAttribArray(place);
        Gl.VertexAttribPointer(place, count, type, isFraction, sizeof(Vertex), (void*)Marshal.OffsetOf<Vertex>(field));
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Vertex
    {
        public Vector3 Position;
        public Vector3 Normal;
        public uint Color;
        public Vector2 Uv;
    }
}
