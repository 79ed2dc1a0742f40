using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// All meshes on the graphics card, in two shared buffers. To draw another mesh, a call only needs other numbers. Separate
/// buffers would require a change of OpenGL's state for each mesh, which takes longer than drawing it.
/// </summary>
internal sealed unsafe class GpuMeshes
{
    private const int _firstSize = 1 << 16;

    private readonly SharedBuffer _vertices = new(sizeof(Vertex), _firstSize);
    private readonly SharedBuffer _triangles = new(sizeof(int), _firstSize * 2);
    private readonly ConcurrentQueue<GpuMesh.Place> _removed = new();
    private readonly uint _vertexArray;
    private readonly uint _instanceBuffer;

    /// <summary>Whether a call can say which copies it draws. If not, the start of the copies must be set again before each call.</summary>
    private readonly bool _canChooseCopies = Gl.Has("GL_ARB_base_instance");

    /// <param name="instances">The buffer with the data of the copies.</param>
    public GpuMeshes(uint instances)
    {
        _instanceBuffer = instances;
        uint array;
        Gl.GenVertexArrays(1, &array);
        _vertexArray = array;
        Gl.BindVertexArray(_vertexArray);
        Gl.BindBuffer(Gl.ElementArrayBuffer, _triangles.Id);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices.Id);
        SetAttribute(0, 3, Gl.Float, 0, nameof(Vertex.Position));
        SetAttribute(1, 3, Gl.Float, 0, nameof(Vertex.Normal));
        SetAttribute(2, 4, Gl.UnsignedByte, 1, nameof(Vertex.Color));
        SetAttribute(3, 2, Gl.Float, 0, nameof(Vertex.Uv));
        for (uint i = 4; i < 9; i++)
        {
            Gl.EnableVertexAttribArray(i);
            Gl.VertexAttribDivisor(i, 1);
        }
        PointToCopies(0);
    }

    public GpuMesh.Place Add(Vertex[] vertices, int[] triangles)
    {
        while (_removed.TryDequeue(out var place))
        {
            _vertices.Remove(place.Vertex, place.VertexCount);
            _triangles.Remove(place.Triangle, place.Count);
        }
        return new(_vertices.Add(vertices), vertices.Length, _triangles.Add(triangles), triangles.Length);
    }

    /// <summary>Removes a mesh. Can be called on any thread.</summary>
    public void Remove(GpuMesh.Place place) => _removed.Enqueue(place);

    /// <summary>Draws copies of a mesh. <paramref name="first"/> is the index of the first one.</summary>
    public void Draw(in GpuMesh.Place mesh, int first, int count)
    {
        Gl.BindVertexArray(_vertexArray);
        var triangles = (void*)((nint)mesh.Triangle * sizeof(int));
        if (_canChooseCopies)
        {
            Gl.DrawElementsInstancedBaseVertexBaseInstance(Gl.Triangles, mesh.Count, Gl.UnsignedInt, triangles, count, mesh.Vertex, (uint)first);
            return;
        }
        PointToCopies(first);
        Gl.DrawElementsInstancedBaseVertex(Gl.Triangles, mesh.Count, Gl.UnsignedInt, triangles, count, mesh.Vertex);
    }

    /// <summary>Sets the copy with which the next call begins, for drivers without GL_ARB_base_instance.</summary>
    private void PointToCopies(int first)
    {
        Gl.BindBuffer(Gl.ArrayBuffer, _instanceBuffer);
        for (uint i = 0; i < 5; i++)
        {
            Gl.VertexAttribPointer(4 + i, 4, Gl.Float, 0, sizeof(Instance), (void*)((first * sizeof(Instance)) + (i * sizeof(Vector4))));
        }
    }

    private static void SetAttribute(uint location, int count, uint type, byte isFraction, string field)
    {
        Gl.EnableVertexAttribArray(location);
        Gl.VertexAttribPointer(location, count, type, isFraction, sizeof(Vertex), (void*)Marshal.OffsetOf<Vertex>(field));
    }

    [StructLayout(LayoutKind.Sequential)]
    internal record struct Vertex
    {
        public Vector3 Position;
        public Vector3 Normal;
        public uint Color;
        public Vector2 Uv;
    }
}
