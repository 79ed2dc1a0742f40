namespace Vantor.Battle.Components.Events;

/// <summary>An action that makes an entity a child of another one in the scene.</summary>
public struct Struct_SetParent : IBattleAction
{
    /// <summary>Id of the entity that becomes the child.</summary>
    public int markID;

    /// <summary>Id of the new parent.</summary>
    public int parentID;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_SetParent"/> actions that begin together.</summary>
public sealed class CompEvent_SetParent : CompEvent<Struct_SetParent>;

/// <summary>A <see cref="Struct_SetParent"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that becomes the child.</param>
public sealed class TriggerData_SetParent(int id, int beginFps, int endFps, Struct_SetParent data)
    : TriggerData<CompEvent_SetParent, Struct_SetParent>(E_Action.SetParent, id, beginFps, endFps, data);
