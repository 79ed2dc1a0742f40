namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class RenderObject
{
    public abstract bool GetMaterialProperty<T>(string name, out T value) where T : struct;
}
