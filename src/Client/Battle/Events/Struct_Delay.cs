namespace Vantor.Battle.Components.Events;

/// <summary>An action that waits for some time.</summary>
public struct Struct_Delay : IBattleAction
{
    public float delayTime;
    public float chainLinkedPar;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_Delay : CompEvent<Struct_Delay>;

public sealed class TriggerData_Delay(int id, int beginFps, int endFps, Struct_Delay data)
    : TriggerData<CompEvent_Delay, Struct_Delay>(E_Action.Delay, id, beginFps, endFps, data);
