using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>
/// All meshes on the graphics card, in two shared buffers. Separate buffers would require a change of OpenGL's state for each mesh, which takes longer
/// than drawing it.
/// </summary>
internal sealed unsafe class GpuMeshes
{
    /// <summary>Number of vertices for which there is room at first. The buffers grow when necessary.</summary>
    private const int _initialVertices = 1 << 16;

    /// <summary>Number of the first shader input with data of a copy of a mesh. The inputs before it have data of a vertex.</summary>
    private const uint _firstCopyInput = 4;

    /// <summary>Number of shader inputs with data of a copy: one for each vector in <see cref="Instance"/>.</summary>
    private const uint _copyInputs = 5;

    private readonly SharedBuffer _vertices = new(sizeof(Vertex), _initialVertices);
    private readonly SharedBuffer _triangles = new(sizeof(int), _initialVertices * 2);
    private readonly ConcurrentQueue<GpuMesh.BufferPart> _removed = new();

    /// <summary>OpenGL's object that connects the buffers with the inputs of the shaders.</summary>
    private readonly uint _vertexArray;
    private readonly uint _copyBuffer;

    /// <summary>Whether a draw call can start at any copy in the buffer. If not, <see cref="PointToCopies"/> is needed before each call.</summary>
    private readonly bool _canStartAtAnyCopy = Gl.Has("GL_ARB_base_instance");

    /// <param name="copies">The buffer with the data of the copies.</param>
    public GpuMeshes(uint copies)
    {
        _copyBuffer = copies;
        uint array;
        Gl.GenVertexArrays(1, &array);
        _vertexArray = array;
        Gl.BindVertexArray(_vertexArray);
        Gl.BindBuffer(Gl.ElementArrayBuffer, _triangles.Id);
        Gl.BindBuffer(Gl.ArrayBuffer, _vertices.Id);
        SetAttribute(location: 0, count: 3, Gl.Float, isFraction: 0, nameof(Vertex.Position));
        SetAttribute(location: 1, count: 3, Gl.Float, isFraction: 0, nameof(Vertex.Normal));
        SetAttribute(location: 2, count: 4, Gl.UnsignedByte, isFraction: 1, nameof(Vertex.Color));
        SetAttribute(location: 3, count: 2, Gl.Float, isFraction: 0, nameof(Vertex.Uv));
        for (uint i = 0; i < _copyInputs; i++)
        {
            Gl.EnableVertexAttribArray(_firstCopyInput + i);
            Gl.VertexAttribDivisor(_firstCopyInput + i, 1); // the data changes with each copy, not with each vertex
        }
        PointToCopies(0);
    }

    /// <summary>Adds a mesh, and returns its part of the buffers. Frees the parts of removed meshes first.</summary>
    public GpuMesh.BufferPart Add(Vertex[] vertices, int[] triangles)
    {
        while (_removed.TryDequeue(out var part))
        {
            _vertices.Remove(part.FirstVertex, part.VertexCount);
            _triangles.Remove(part.FirstIndex, part.IndexCount);
        }
        return new(_vertices.Add(vertices), vertices.Length, _triangles.Add(triangles), triangles.Length);
    }

    /// <summary>Removes a mesh. Can be called on any thread.</summary>
    public void Remove(GpuMesh.BufferPart mesh) => _removed.Enqueue(mesh);

    /// <summary>Draws copies of a mesh. <paramref name="first"/> is the index of the first one.</summary>
    public void Draw(in GpuMesh.BufferPart mesh, int first, int count)
    {
        Gl.BindVertexArray(_vertexArray);
        var triangles = (void*)((nint)mesh.FirstIndex * sizeof(int));
        if (_canStartAtAnyCopy)
        {
            Gl.DrawElementsInstancedBaseVertexBaseInstance(
                Gl.Triangles, mesh.IndexCount, Gl.UnsignedInt, triangles, count, mesh.FirstVertex, (uint)first);
            return;
        }
        PointToCopies(first);
        Gl.DrawElementsInstancedBaseVertex(Gl.Triangles, mesh.IndexCount, Gl.UnsignedInt, triangles, count, mesh.FirstVertex);
    }

    /// <summary>
    /// Connects the shader inputs with the data of the copies, from the copy <paramref name="first"/> on. Needed only once if
    /// <see cref="_canStartAtAnyCopy"/> is true.
    /// </summary>
    private void PointToCopies(int first)
    {
        Gl.BindBuffer(Gl.ArrayBuffer, _copyBuffer);
        for (uint i = 0; i < _copyInputs; i++)
        {
            var offset = (first * sizeof(Instance)) + (i * sizeof(Vector4));
            Gl.VertexAttribPointer(_firstCopyInput + i, 4, Gl.Float, 0, sizeof(Instance), (void*)offset);
        }
    }

    /// <summary>Tells OpenGL which field of a vertex a shader input reads.</summary>
    /// <param name="location">Number of the shader input.</param>
    /// <param name="count">How many numbers the field has.</param>
    /// <param name="type">OpenGL's constant for the type of the numbers.</param>
    /// <param name="isFraction">1 if the shader gets bytes as fractions from 0 to 1; otherwise 0.</param>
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

        /// <summary>Red, green, blue and opacity, with one byte each.</summary>
        public uint Color;
        public Vector2 Uv;
    }
}
