namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet. This component lets scene objects move a copy of a model (<see cref="RenderRoot"/>).</content>
public sealed partial class RenderRootDummy
{
    /// <summary>Lets a scene object below this one move the corresponding node of the copy.</summary>
    public void RegisterTransformMonitor(Transform watched)
    {
        if (renderRoot?.trans.GetChild(watched.GetPathRelativeToParent(Transform)) is { } driven)
        {
            RegisterTransformMonitor(watched, driven);
        }
    }
}
