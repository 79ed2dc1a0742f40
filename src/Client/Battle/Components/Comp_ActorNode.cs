namespace Vantor.Battle.Components;

/// <summary>The object that is seen.</summary>
public sealed class Comp_ActorNode : IAutoReset
{
    public ActorTrans actorTrans;

    /// <summary>The model of someone who may be shown beside the place that he has for the rules, or null.</summary>
    public Transform? Figure;

    /// <summary>Before another model is bound.</summary>
    public void InitTrans() => (actorTrans, Figure) = (default, null);

    public void Reset()
    {
        Figure = null;
        actorTrans.DestroyATranform();
    }
}
