namespace Vantor.Engine;

/// <summary>One thing of a <see cref="DrawList"/>, with what decides about its place in the order.</summary>
internal struct DrawItem
{
    public Mesh Mesh;
    public Material Material;

    /// <summary>The renderer's own values, if the shader reads any of them other than copy by copy.</summary>
    public ShaderValues? Block;
    public bool IsMirrored;

    /// <summary>Its copies in the list.</summary>
    public int First;
    public int Count;

    /// <summary>Among everything, or as a whole sorting group.</summary>
    public SortingPlace Outer;

    /// <summary>Inside the sorting group.</summary>
    public SortingPlace Inner;

    /// <summary>Groups solid things by queue, material and mesh. Numbers too long for it only cost a call more.</summary>
    public readonly ulong SolidKey =>
        ((ulong)Material.RenderQueue << 48) | ((ulong)(Material.Id & 0xFFFFFF) << 24) | (uint)(Mesh.Id & 0xFFFFFF);
}
