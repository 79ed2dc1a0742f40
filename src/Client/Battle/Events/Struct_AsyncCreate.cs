namespace Vantor.Battle.Components.Events;

/// <summary>An action that creates an entity, whose model can follow later.</summary>
public struct Struct_AsyncCreate : IBattleAction
{
    /// <summary>Everything about the entity but its model.</summary>
    public Struct_Create creation;

    /// <summary>Seconds until an effect is removed by itself; 0 if it stays.</summary>
    public float autoDestroyTimer;
    public Func<Task<Transform?>>? model;

    public readonly E_Entity eEntityType => creation.eFunction;

    public readonly Action<FinishedCallBackParams>? onFinished => creation.onFinished;
}

/// <summary>Actions of this kind that begin in the same tick.</summary>
public sealed class CompEvent_AsyncCreate : CompEvent<Struct_AsyncCreate>;

/// <summary>An action of this kind that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
public sealed class TriggerData_AsyncCreate(int id, int beginFps, int endFps, Struct_AsyncCreate data)
    : TriggerData<CompEvent_AsyncCreate, Struct_AsyncCreate>(E_Action.AsyncCreate, id, beginFps, endFps, data);
