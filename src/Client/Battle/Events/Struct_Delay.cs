namespace Vantor.Battle.Components.Events;

/// <summary>An action that waits for some time.</summary>
public struct Struct_Delay : IBattleAction
{
    /// <summary>Seconds that are left. They count down while the action runs.</summary>
    public float delayTime;

    /// <summary>Speed of the countdown; 1 is normal.</summary>
    public float chainLinkedPar;

    public Action<FinishedCallBackParams>? onFinished { get; set; }
}

/// <summary>The <see cref="Struct_Delay"/> actions that begin together.</summary>
public sealed class CompEvent_Delay : CompEvent<Struct_Delay>;

/// <summary>A <see cref="Struct_Delay"/> action that begins in the logic frame <c>beginFps</c> and should be over by <c>endFps</c>.</summary>
/// <param name="id">Not used.</param>
public sealed class TriggerData_Delay(int id, int beginFps, int endFps, Struct_Delay data)
    : TriggerData<CompEvent_Delay, Struct_Delay>(E_Action.Delay, id, beginFps, endFps, data);
