namespace Vantor.Battle.Components.Events;

/// <summary>An action that removes an entity from the field.</summary>
public struct Struct_DestroyEntity : IBattleAction
{
    public int markID;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_DestroyEntity : CompEvent<Struct_DestroyEntity>;

public sealed class TriggerData_DestroyEntity(int id, int beginFps, int endFps, Struct_DestroyEntity data)
    : TriggerData<CompEvent_DestroyEntity, Struct_DestroyEntity>(E_Action.DestoryEntity, id, beginFps, endFps, data);
