namespace Vantor.Battle.Components.Events;

/// <summary>An action that updates a value of an entity, such as its energy.</summary>
public struct Struct_SyncProperty : IBattleAction
{
    /// <summary>Which value is updated. <c>PlayerTotalHp</c> and <c>PlayerTotalPower</c> aren't supported.</summary>
    public E_SyncDataType eType;

    /// <summary>Id of the entity; for <see cref="E_SyncDataType.GemEnergy"/>, of the player.</summary>
    public int markID;

    /// <summary>The new value.</summary>
    public int value;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_SyncProperty"/> actions that begin together.</summary>
public sealed class CompEvent_SyncProperty : CompEvent<Struct_SyncProperty>;

/// <summary>A <see cref="Struct_SyncProperty"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity or player whose value is updated.</param>
public sealed class TriggerData_SyncProperty(int id, int beginFps, int endFps, Struct_SyncProperty data)
    : TriggerData<CompEvent_SyncProperty, Struct_SyncProperty>(E_Action.SyncProperty, id, beginFps, endFps, data);
