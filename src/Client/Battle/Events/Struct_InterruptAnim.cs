namespace Vantor.Battle.Components.Events;

/// <summary>An action that interrupts what an entity is doing.</summary>
public struct Struct_InterruptAnim : IBattleAction
{
    public int markID;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

public sealed class CompEvent_InterruptAnimation : CompEvent<Struct_InterruptAnim>;

public sealed class TriggerData_InterruptAnimation(int id, int beginFps, int endFps, Struct_InterruptAnim data)
    : TriggerData<CompEvent_InterruptAnimation, Struct_InterruptAnim>(E_Action.Interrupt, id, beginFps, endFps, data);
