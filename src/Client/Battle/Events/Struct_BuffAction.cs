namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows how a buff begins, takes effect or ends.</summary>
public struct Struct_BuffAction : IBattleAction
{
    public int markID;
    public int buffID;
    public float value;
    public List<int>? recipientIds;
    public E_BuffType eBuffType;
    public E_BuffBevOp eBuffOp;
    public int eBuffDir;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_BuffAction : CompEvent<Struct_BuffAction>;

public sealed class TriggerData_BuffAction(int id, int beginFps, int endFps, Struct_BuffAction data)
    : TriggerData<CompEvent_BuffAction, Struct_BuffAction>(E_Action.Buff, id, beginFps, endFps, data);
