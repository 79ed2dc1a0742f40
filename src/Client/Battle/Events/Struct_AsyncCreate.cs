namespace Vantor.Battle.Components.Events;

/// <summary>An action that creates an entity, whose model can follow later.</summary>
public struct Struct_AsyncCreate : IBattleAction
{
    /// <summary>Everything about the entity but its model.</summary>
    public Struct_Create creation;

    /// <summary>Seconds until an effect is removed automatically; 0 if it stays.</summary>
    public float autoDestroyTimer;

    /// <summary>Loads the model. Can be null for an effect: its model is then taken from a pool.</summary>
    public Func<Task<Transform?>>? model;

    public readonly E_Entity eEntityType => creation.eFunction;

    public readonly Action<FinishedCallBackParams>? onFinished => creation.onFinished;
}

/// <summary>The <see cref="Struct_AsyncCreate"/> actions that begin together.</summary>
public sealed class CompEvent_AsyncCreate : CompEvent<Struct_AsyncCreate>;
