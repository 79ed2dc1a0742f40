namespace Vantor.Battle.Components;

/// <summary>The object that is seen.</summary>
public sealed class Comp_ActorNode : IAutoReset
{
    public ActorTrans actorTrans;

    /// <summary>The model of someone who may be shown beside the place that he has for the rules, or null.</summary>
    public Transform? Figure;

    /// <summary>From his place to where he is shown, whichever way he looks.</summary>
    public Vector3 Aside;

    /// <summary>Before another model is bound.</summary>
    public void InitTrans() => (actorTrans, Figure, Aside) = (default, null, default);

    public void Reset()
    {
        Figure = null;
        Aside = default;
        actorTrans.DestroyATranform();
    }
}
