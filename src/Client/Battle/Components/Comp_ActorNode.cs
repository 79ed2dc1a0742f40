namespace Vantor.Battle.Components;

/// <summary>The object that is seen.</summary>
public sealed class Comp_ActorNode : IAutoReset
{
    public ActorTrans actorTrans;

    public void Reset() => actorTrans = default;
}
