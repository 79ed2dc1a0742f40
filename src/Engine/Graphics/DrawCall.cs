namespace Vantor.Engine;

/// <summary>Copies of one mesh that the graphics card draws in one call.</summary>
/// <param name="OwnShaderValues">The renderer's own shader values; null if the material's values are enough.</param>
/// <param name="First">Index of the first copy in <see cref="DrawList.Copies"/>.</param>
/// <param name="Count">The number of copies.</param>
/// <param name="IsMirrored">Whether the copies are mirrored, so that the front of their triangles is on the other side.</param>
internal readonly record struct DrawCall(Mesh Mesh, Material Material, ShaderValues? OwnShaderValues, int First, int Count, bool IsMirrored)
{
    /// <summary>Whether two calls differ only in their meshes and copies. Always false for renderers with their own shader values.</summary>
    public bool LooksLike(in DrawCall other) =>
        ReferenceEquals(Material, other.Material) && OwnShaderValues == null && other.OwnShaderValues == null && IsMirrored == other.IsMirrored;
}
