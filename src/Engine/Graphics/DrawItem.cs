namespace Vantor.Engine;

/// <summary>An entry of a <see cref="DrawList"/>, with the values that determine its place in the drawing order.</summary>
internal struct DrawItem
{
    public Mesh Mesh;
    public Material Material;

    /// <summary>The renderer's own shader values; null if the shader reads none except those that are part of <see cref="Instance"/>.</summary>
    public ShaderValues? Block;
    public bool IsMirrored;

    /// <summary>Index of the entry's first copy in the list.</summary>
    public int First;
    public int Count;

    /// <summary>The place among the transparent entries.</summary>
    public SortingPlace Place;

    /// <summary>Key that groups solid objects by queue, material and mesh. Ids that don't fit into it only cost an additional call.</summary>
    public readonly ulong SolidKey =>
        ((ulong)Material.RenderQueue << 48) | ((ulong)(Material.Id & 0xFFFFFF) << 24) | (uint)(Mesh.Id & 0xFFFFFF);
}
