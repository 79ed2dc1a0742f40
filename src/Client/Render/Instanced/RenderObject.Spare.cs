namespace Vantor.Game.RenderInstantiate;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class RenderObject
{
    /// <summary>
    /// Gets the value of a shader property for this part of the model. Returns false for properties that all copies share. With GPU instancing, also
    /// returns false while the part is hidden.
    /// </summary>
    public abstract bool GetMaterialProperty<T>(string name, out T value) where T : struct;
}
