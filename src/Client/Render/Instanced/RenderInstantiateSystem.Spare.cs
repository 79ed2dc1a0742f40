namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class RenderInstantiateSystem
{
    /// <summary>Creates a copy of a model, and a scene object that moves the copy. Returns null if the source is null.</summary>
    public RenderRootDummy? InstantiateWithDummy(SceneObject? source, Vector3 position, Quaternion rotation)
    {
        var root = InstantiateWithDummy(source);
        if (root != null)
        {
            root.Transform.Position = position;
            root.Transform.Rotation = rotation;
        }
        return root;
    }

    /// <summary>Creates a copy of a model from its template. Returns null if there is no template.</summary>
    /// <param name="source">Id of the scene object from which the template was made.</param>
    public RenderRoot? GetInstance(int source) => ProcessorForDevice?.CreateInstance(source);
}
