namespace Vantor.Battle.Components;

/// <summary>The object that is seen.</summary>
public sealed class Comp_ActorNode : IAutoReset
{
    public ActorTrans actorTrans;

    /// <summary>Before another model is bound.</summary>
    public void InitTrans() => actorTrans = default;

    public void Reset() => actorTrans.DestroyATranform();
}
