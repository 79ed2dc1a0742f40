namespace Vantor.Battle.Components.Events;

/// <summary>An action that updates a value of an entity, such as its energy.</summary>
public struct Struct_SyncProperty : IBattleAction
{
    public E_SyncDataType eType;
    public int markID;
    public int value;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_SyncProperty : CompEvent<Struct_SyncProperty>;

public sealed class TriggerData_SyncProperty(int id, int beginFps, int endFps, Struct_SyncProperty data)
    : TriggerData<CompEvent_SyncProperty, Struct_SyncProperty>(E_Action.SyncProperty, id, beginFps, endFps, data);
