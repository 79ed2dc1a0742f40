namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class RenderObject
{
    /// <summary>Gets a shader value of this copy. Returns false if this value can't differ from copy to copy.</summary>
    public abstract bool GetMaterialProperty<T>(string name, out T value) where T : struct;
}
