namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet. This component lets scene objects move a copy of a model (<see cref="RenderRoot"/>).</content>
public sealed partial class RenderRootDummy
{
    /// <summary>Lets a descendant of this component's scene object move the corresponding node of the model's copy.</summary>
    public void RegisterTransformMonitor(Transform watched)
    {
        if (renderRoot?.trans.GetChild(watched.GetPathRelativeToParent(Transform)) is { } driven)
        {
            RegisterTransformMonitor(watched, driven);
        }
    }
}
