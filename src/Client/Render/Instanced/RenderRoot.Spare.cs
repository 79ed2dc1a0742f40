namespace Vantor.Game.RenderInstantiate;

/// <content>
/// These members are ready for use, but nothing calls them yet. A copy of a model has visible parts (<see cref="renders"/>), and a transform for each
/// node of the model, below <see cref="trans"/>. All copies share a template (<see cref="raw"/>), whose scene object has the same nodes.
/// </content>
public abstract partial class RenderRoot
{
    /// <summary>Shows or hides all parts.</summary>
    public void SetActive(bool isActive)
    {
        foreach (var render in renders)
        {
            render.SetActive(isActive);
        }
    }

    public int rendersCount => renders.Count;

    /// <summary>Returns the part on the node with this path of names, such as "A/B". Without a path, returns the first part.</summary>
    public RenderObject? FindRenderObject(string? name) =>
        string.IsNullOrEmpty(name) ? renders.FirstOrDefault() : FindChildTransform(name)?.renderObject;

    /// <summary>Returns the transform of the node with this path of names, or null.</summary>
    public TransformComponent? FindChildTransform(string name)
    {
        var node = raw.uTransform.Find(name); // only the template's nodes have names
        return node == null ? null : trans.GetChild(node.GetPathRelativeToParent(raw.uTransform));
    }
}
