namespace Vantor.Battle.Components.Events;

/// <summary>Makes something whose model may come later.</summary>
public struct Struct_AsyncCreate : IBattleAction
{
    /// <summary>All but the model, which it doesn't have.</summary>
    public Struct_Create what;

    /// <summary>An effect ends by itself after so many seconds; 0 for never.</summary>
    public float autoDestroyTimer;
    public Func<Task<Transform?>>? model;

    public readonly E_Entity eEntityType => what.eFunction;

    public readonly Action<FinishedCallBackParams>? onFinished => what.onFinished;
}

public sealed class CompEvent_AsyncCreate : CompEvent<Struct_AsyncCreate>;

public sealed class TriggerData_AsyncCreate(int id, int beginFps, int endFps, Struct_AsyncCreate data)
    : TriggerData<CompEvent_AsyncCreate, Struct_AsyncCreate>(E_Action.AsyncCreate, id, beginFps, endFps, data);
