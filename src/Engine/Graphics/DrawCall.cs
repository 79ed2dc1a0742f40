namespace Vantor.Engine;

/// <summary>Copies of one mesh that the graphics card draws in one call.</summary>
internal readonly record struct DrawCall(Mesh Mesh, Material Material, ShaderValues? Block, int First, int Count, bool IsMirrored)
{
    /// <summary>Whether two calls differ only in their meshes and copies.</summary>
    public bool LooksLike(in DrawCall other) =>
        ReferenceEquals(Material, other.Material) && Block == null && other.Block == null && IsMirrored == other.IsMirrored;
}
