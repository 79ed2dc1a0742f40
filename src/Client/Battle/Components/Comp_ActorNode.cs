namespace Vantor.Battle.Components;

/// <summary>The visible object of an entity.</summary>
public sealed class Comp_ActorNode : IAutoReset
{
    public ActorTrans actorTrans;

    /// <summary>The entity's model, if it is moved aside when units stand too close; null if it always stands at the entity's position.</summary>
    public Transform? MovableModel;

    /// <summary>The entity's model, whether or not it is moved aside.</summary>
    public Transform? Body => MovableModel == null ? actorTrans.uTransform : MovableModel;

    /// <summary>Offset from the entity's position to its model, in the world's directions.</summary>
    public Vector3 ModelOffset;

    /// <summary>Forgets the object without destroying it, so that another one can be bound.</summary>
    public void InitTrans() => (actorTrans, MovableModel, ModelOffset) = (default, null, default);

    public void Reset()
    {
        MovableModel = null;
        ModelOffset = default;
        actorTrans.DestroyATranform();
    }
}
