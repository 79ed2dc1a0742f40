namespace Vantor.Game.RenderInstantiate;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class GPU_RenderObject
{
    public TransformComponent rootTrans => root.trans;
}
