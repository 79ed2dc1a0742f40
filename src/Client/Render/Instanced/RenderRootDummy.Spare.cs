namespace Vantor.Game.RenderInstantiate;

/// <content>
/// These members are ready for use, but nothing calls them yet. This component lets scene objects move a copy of a model (<see cref="RenderRoot"/>).
/// </content>
public sealed partial class RenderRootDummy
{
    public void RegisterTransformMonitor(Transform watched)
    {
        if (renderRoot?.trans.GetChild(watched.GetPathRelativeToParent(Transform)) is { } driven)
        {
            RegisterTransformMonitor(watched, driven);
        }
    }
}
