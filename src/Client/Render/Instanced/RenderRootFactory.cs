namespace Vantor.Game.RenderInstantiate;

/// <summary>Creates the copies of models that are drawn many times at once.</summary>
public sealed partial class RenderRootFactory
{
    /// <summary>Creates a copy from the template of its model.</summary>
    public RenderRoot CreateItem(EInstantiateType type, RenderRootRaw template)
    {
        // Copies are drawn by GPU instancing, or as particles of a particle system (PS).
        RenderRoot root = type == EInstantiateType.GPUInstancing ? new GPU_RenderRoot() : new PS_RenderRoot();
        root.Init(template);
        return root;
    }
}
