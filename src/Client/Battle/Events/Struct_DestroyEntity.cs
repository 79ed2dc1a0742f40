namespace Vantor.Battle.Components.Events;

/// <summary>An action that removes an entity from the battle.</summary>
public struct Struct_DestroyEntity : IBattleAction
{
    /// <summary>Id of the entity to remove.</summary>
    public int markID;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_DestroyEntity"/> actions that begin together.</summary>
public sealed class CompEvent_DestroyEntity : CompEvent<Struct_DestroyEntity>;

/// <summary>A <see cref="Struct_DestroyEntity"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Not used.</param>
public sealed class TriggerData_DestroyEntity(int id, int beginFps, int endFps, Struct_DestroyEntity data)
    : TriggerData<CompEvent_DestroyEntity, Struct_DestroyEntity>(E_Action.DestoryEntity, id, beginFps, endFps, data);
