namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RenderRootDummy
{
    /// <summary>Lets a child of this object move the corresponding node of the drawn copy, which isn't a scene object itself.</summary>
    public void RegisterTransformMonitor(Transform watched)
    {
        if (renderRoot?.trans.GetChild(watched.GetPathRelativeToParent(Transform)) is { } driven)
        {
            RegisterTransformMonitor(watched, driven);
        }
    }
}
