namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RenderRootFactory
{
    /// <summary>Destroys a copy of a model, with all its visible parts.</summary>
    public void DestroyItem(RenderRoot root) => root.DestroySelf();
}
