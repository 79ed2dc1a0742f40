namespace Vantor.Battle.Components.Events;

/// <summary>An action that turns an entity.</summary>
public struct Struct_SetRotation : IBattleAction
{
    public E_RotationType eFunction;
    public int markID;
    public int turnToID;
    public float turnTime;
    public Vector3 value;
    public E_Space eSpace;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_SetRotation : CompEvent<Struct_SetRotation>;

public sealed class TriggerData_SetRotation(int id, int beginFps, int endFps, Struct_SetRotation data)
    : TriggerData<CompEvent_SetRotation, Struct_SetRotation>(E_Action.SetRotation, id, beginFps, endFps, data);
