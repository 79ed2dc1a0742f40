namespace Vantor.Engine;

/// <summary>An item of a <see cref="DrawList"/>: one or more copies of a mesh, and what determines their place in the drawing order.</summary>
internal struct DrawItem
{
    public Mesh Mesh;
    public Material Material;

    /// <summary>The renderer's own shader values; null for none.</summary>
    public ShaderValues? OwnShaderValues;

    /// <summary>Whether the copies are mirrored, so that the front of their triangles is on the other side.</summary>
    public bool IsMirrored;

    /// <summary>Index of the item's first copy in the <c>_unsortedCopies</c> of the <see cref="DrawList"/>.</summary>
    public int First;

    /// <summary>The number of copies.</summary>
    public int Count;

    /// <summary>The place among the transparent items.</summary>
    public SortingPlace Place;

    /// <summary>
    /// Number by which solid objects are sorted, so that those with the same queue, material and mesh come together. If the lower bits of ids are equal by
    /// chance, there are a few more draw calls.
    /// </summary>
    public readonly ulong SolidKey =>
        ((ulong)Material.RenderQueue << 48) | ((ulong)(Material.Id & 0xFFFFFF) << 24) | (uint)(Mesh.Id & 0xFFFFFF);
}
