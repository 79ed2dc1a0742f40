namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RenderRootFactory
{
    public void DestroyItem(RenderRoot root) => root.DestroySelf();
}
