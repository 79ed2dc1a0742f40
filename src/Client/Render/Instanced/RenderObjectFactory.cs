namespace Vantor.Game.RenderInstantiate;

/// <summary>Creates and destroys the visible parts of each copy of a model, see <see cref="RenderRoot"/>.</summary>
public sealed class RenderObjectFactory
{
    /// <summary>Creates a part of a copy.</summary>
    /// <param name="part">The description of the part, which all copies share.</param>
    public RenderObject CreateItem(EInstantiateType type, RenderObjectRaw part)
    {
        // Copies are drawn by GPU instancing, or as particles of a particle system (PS).
        RenderObject newPart = type == EInstantiateType.GPUInstancing ? new GPU_RenderObject() : new PS_RenderObject();
        newPart.Init(part);
        newPart.RegisterAction(OnRenderObjectCreate, OnRenderObjectDestroy);
        return newPart;
    }

    public void DestroyItem(RenderObject part)
    {
        part.DestroySelf();
        part.UnRegisterAction();
    }

    private static void OnRenderObjectCreate(RenderObject part) => ElementOf(part)?.Add_RefCount();

    private static void OnRenderObjectDestroy(RenderObject part) => ElementOf(part)?.Remove_RefCount();

    /// <summary>Returns the <see cref="RenderElement"/> of a part, which is its mesh with its material; null if it has been removed.</summary>
    private static RenderElement? ElementOf(RenderObject part) => part.root.raw.processor.GetElement(part.GetRenderElementID());
}
