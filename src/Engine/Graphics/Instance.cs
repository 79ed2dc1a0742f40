using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>The data of one drawn copy of a mesh, as sent to the graphics card. Instance means copy.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Instance
{
    // The matrix that converts points of the mesh to the world. Its rows in the shader are the columns of a Matrix4x4.
    public Vector4 Row0;
    public Vector4 Row1;
    public Vector4 Row2;

    // The values that the shader declares in its lines "perCopy NAME", such as the colour.
    public Vector4 ShaderValue0;
    public Vector4 ShaderValue1;

    public void Place(in Matrix4x4 toWorld)
    {
        Row0 = new Vector4(toWorld.M11, toWorld.M21, toWorld.M31, toWorld.M41);
        Row1 = new Vector4(toWorld.M12, toWorld.M22, toWorld.M32, toWorld.M42);
        Row2 = new Vector4(toWorld.M13, toWorld.M23, toWorld.M33, toWorld.M43);
    }

    /// <summary>Places the copy by its three axes and its origin in the world.</summary>
    public void Place(Vector3 x, Vector3 y, Vector3 z, Vector3 origin)
    {
        Row0 = new Vector4(x.X, y.X, z.X, origin.X);
        Row1 = new Vector4(x.Y, y.Y, z.Y, origin.Y);
        Row2 = new Vector4(x.Z, y.Z, z.Z, origin.Z);
    }

    /// <summary>Whether the copy is visible. To hide a copy, its matrix is set to zeros.</summary>
    public readonly bool HasSize => (Vector4.Abs(Row0) + Vector4.Abs(Row1) + Vector4.Abs(Row2)).AsVector3() != Vector3.Zero;

    /// <summary>Whether the copy is mirrored, so that front faces become back faces.</summary>
    public readonly bool IsMirrored =>
        Vector3.Dot(Row0.AsVector3(), Vector3.Cross(Row1.AsVector3(), Row2.AsVector3())) < 0;
}
