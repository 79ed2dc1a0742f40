namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RenderRootFactory
{
    /// <summary>Destroys a copy of a model, with all its visible parts.</summary>
    public void DestroyItem(RenderRoot root) => root.DestroySelf();
}
