namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class GPU_RenderObject
{
    /// <summary>The transform of the whole copy of the model, not only of this part.</summary>
    public TransformComponent rootTrans => root.trans;

    public override bool GetMaterialProperty<T>(string name, out T value)
    {
        value = default;
        return batch != null && batch.GetMaterialProperty(index, name, out value);
    }
}
