namespace Vantor.Battle.Components.Events;

/// <summary>An action that places an entity below another one in the scene.</summary>
public struct Struct_SetParent : IBattleAction
{
    public int markID;
    public int parentID;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_SetParent : CompEvent<Struct_SetParent>;

public sealed class TriggerData_SetParent(int id, int beginFps, int endFps, Struct_SetParent data)
    : TriggerData<CompEvent_SetParent, Struct_SetParent>(E_Action.SetParent, id, beginFps, endFps, data);
