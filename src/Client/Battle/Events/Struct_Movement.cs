namespace Vantor.Battle.Components.Events;

/// <summary>An action that makes an entity walk.</summary>
public struct Struct_Movement : IBattleAction
{
    public int markID;
    public E_Entity eEntity;
    public E_TPCalMethod eTPCalMethod;
    public float duration;
    public Vector3 fromPos;
    public Vector3 toPos;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Movement : CompEvent<Struct_Movement>;

public sealed class TriggerData_Movement(int id, int beginFps, int endFps, Struct_Movement data)
    : TriggerData<CompEvent_Movement, Struct_Movement>(E_Action.Move, id, beginFps, endFps, data);
