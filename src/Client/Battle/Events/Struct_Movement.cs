using Vantor.Battle.Define;

namespace Vantor.Battle.Components.Events;

/// <summary>Someone walks.</summary>
public struct Struct_Movement
{
    public int markID;
    public short eEntity;
    public short eTPCalMethod;
    public float duration;
    public Vector3 fromPos;
    public Vector3 toPos;
    public Action<FinishedCallBackParams>? onFinished;
}

public sealed class CompEvent_Movement : CompEvent<Struct_Movement>;

public sealed class TriggerData_Movement(int id, int beginFps, int endFps, Struct_Movement data)
    : TriggerData<Struct_Movement>(E_Action.Move, id, beginFps, endFps, data);
