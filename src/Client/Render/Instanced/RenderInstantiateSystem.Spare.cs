namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class RenderInstantiateSystem
{
    /// <summary>Creates a copy of a model, and returns a scene object that moves it. Null if the source is null.</summary>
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

    /// <summary>Creates another copy by the id of its source object; null if that object hasn't been copied before.</summary>
    public RenderRoot? GetInstance(int source) => BestProcessor?.CreateInstance(source);
}
