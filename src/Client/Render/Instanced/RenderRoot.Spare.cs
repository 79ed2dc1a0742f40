namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class RenderRoot
{
    public void SetActive(bool isActive)
    {
        foreach (var render in renders)
        {
            render.SetActive(isActive);
        }
    }

    public int rendersCount => renders.Count;

    /// <summary>Returns the part on the node with this name or path. Without a name, returns the first part.</summary>
    public RenderObject? FindRenderObject(string? name) =>
        string.IsNullOrEmpty(name) ? renders.FirstOrDefault() : FindChildTransform(name)?.renderObject;

    public TransformComponent? FindChildTransform(string name)
    {
        var node = raw.uTransform.Find(name);
        return node == null ? null : trans.GetChild(node.GetPathRelativeToParent(raw.uTransform));
    }
}
