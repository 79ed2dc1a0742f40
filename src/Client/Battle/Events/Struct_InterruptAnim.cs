namespace Vantor.Battle.Components.Events;

/// <summary>An action that interrupts what an entity is doing.</summary>
public struct Struct_InterruptAnim : IBattleAction
{
    /// <summary>Id of the entity in the battle.</summary>
    public int markID;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_InterruptAnim"/> actions that begin together.</summary>
public sealed class CompEvent_InterruptAnimation : CompEvent<Struct_InterruptAnim>;

/// <summary>A <see cref="Struct_InterruptAnim"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Id of the entity that is interrupted.</param>
public sealed class TriggerData_InterruptAnimation(int id, int beginFps, int endFps, Struct_InterruptAnim data)
    : TriggerData<CompEvent_InterruptAnimation, Struct_InterruptAnim>(E_Action.Interrupt, id, beginFps, endFps, data);
