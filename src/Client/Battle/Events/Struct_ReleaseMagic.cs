namespace Vantor.Battle.Components.Events;

/// <summary>An action that shows a spell.</summary>
public struct Struct_ReleaseMagic : IBattleAction
{
    public int markId;
    public int skillId;
    public Vector3[]? positions;
    public int direction;
    public float duration;
    public int posCnt;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_ReleaseMagic : CompEvent<Struct_ReleaseMagic>;

public sealed class TriggerData_ReleaseMagic(int id, int beginFps, int endFps, Struct_ReleaseMagic data)
    : TriggerData<CompEvent_ReleaseMagic, Struct_ReleaseMagic>(E_Action.ReleaseMagic, id, beginFps, endFps, data);
