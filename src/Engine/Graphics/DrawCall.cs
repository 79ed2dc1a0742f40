namespace Vantor.Engine;

/// <summary>Copies of one mesh that the graphics card draws in one go.</summary>
internal readonly record struct DrawCall(Mesh Mesh, Material Material, ShaderValues? Block, int First, int Count, bool IsMirrored)
{
    /// <summary>Nothing but the mesh and the copies differs.</summary>
    public bool LooksLike(in DrawCall other) =>
        ReferenceEquals(Material, other.Material) && Block == null && other.Block == null && IsMirrored == other.IsMirrored;
}
