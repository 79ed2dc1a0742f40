namespace Vantor.Game.RenderInstantiate;

/// <summary>Creates and destroys copies of models.</summary>
public sealed partial class RenderRootFactory
{
    public RenderRoot CreateItem(EInstantiateType type, RenderRootRaw template)
    {
        RenderRoot root = type == EInstantiateType.GPUInstancing ? new GPU_RenderRoot() : new PS_RenderRoot();
        root.Init(template);
        return root;
    }
}
